import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import type { MobileMessageResult, WifiJoinResult, WifiNetwork } from '../../../host/bridge/host-messages';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { LONG, replyTo } from './reply-to';

export interface SelectedWifi {
  wifiNetwork: WifiNetwork;
  password: string;
}

export interface WifiSearchResult extends WifiJoinResult {
  networks: WifiNetwork[];
}

const ANSWER_WITHIN_MS = 60_000;
/** A router looks for a device by WPS for two minutes. */
const JOIN_WITHIN_MS = 150_000;

export const isOpenNetwork = ({ type }: WifiNetwork): boolean => /^(open|none)$/i.test(type);

/** Hidden networks have no name, and a network with several access points is reported once for each. */
function distinctNetworks(list: unknown): WifiNetwork[] {
  const named = (Array.isArray(list) ? (list as WifiNetwork[]) : []).filter((network) => network?.ssid);
  return named.filter(({ ssid }, index) => named.findIndex((other) => other.ssid === ssid) === index);
}

function reasonOf({ failureReason }: MobileMessageResult): WifiJoinResult['reason'] {
  return failureReason === 'NETWORK_PERMISSION_DENIED' || failureReason === 'CONNECTION_LOST'
    ? failureReason
    : undefined;
}

/** `unanswered` is the reason where the phone app has no word from the device, and does not say why. */
const joinResult = (reply: MobileMessageResult<WifiJoinResult>, unanswered?: 'CONNECTION_LOST'): WifiJoinResult =>
  (reply.success && reply.payload) || { success: false, reason: reasonOf(reply) ?? unanswered };

/** What the phone asks of a device whose temporary network it has joined. Each stream gives one value and never fails. */
@Injectable({ providedIn: 'root' })
export class DeviceWifiService {
  private readonly webView = inject(WebViewService);

  loadNetworks(
    message: 'loadWifiNetworksFromWifiDevice' | 'loadWifiNetworksFromFrimDevice',
    deviceSerial: string,
  ): Observable<WifiSearchResult> {
    const send = () => this.webView.sendAsyncMessageToMobile(message, { deviceSerial }, { asyncResponse: true });
    return replyTo(send, ANSWER_WITHIN_MS).pipe(
      map((reply) => ({ success: reply.success, reason: reasonOf(reply), networks: distinctNetworks(reply.payload) })),
    );
  }

  pushCredentials(
    deviceSerial: string,
    { wifiNetwork: { ssid, type }, password }: SelectedWifi,
  ): Observable<WifiJoinResult> {
    const send = () =>
      this.webView.sendAsyncMessageToMobile('pushWifiCredentials', { deviceSerial, ssid, type, password }, LONG);
    // Only the device can say that a password is wrong.
    return replyTo(send, ANSWER_WITHIN_MS).pipe(map((reply) => joinResult(reply, 'CONNECTION_LOST')));
  }

  checkJoined(deviceSerial: string): Observable<WifiJoinResult> {
    const send = () => this.webView.sendAsyncMessageToMobile('checkDeviceJoinedWifi', { deviceSerial }, LONG);
    return replyTo(send, JOIN_WITHIN_MS).pipe(map((reply) => joinResult(reply)));
  }
}
