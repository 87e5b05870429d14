import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import type { DatadogRum } from '@datadog/browser-rum';
import { removeMonitoringCookie } from '../../base/cookies';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { maskSecrets } from '../../base/diagnostics/mask-secrets';
import { environment } from '../../base/environment';
import { isDevelopment } from '../../base/start-mode';
import { isRecord } from '../../base/values';
import { AccountService } from '../../core/account/account.service';
import { afterRoomTiles } from '../../core/rooms/after-room-tiles';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { ActivePage } from '../../host/navigation/active-page';
import { DATADOG_SETTINGS } from './data-dog-settings';

declare global {
  interface Window {
    /** The simulator's stand-in, which is there before the application. */
    DD_RUM?: DatadogRum;
  }
}

/**
 * Addresses of pages carry tokens, those of requests name the user, and messages of errors quote both. What the map
 * fetches names the home's address and its surroundings, so of an outside service only the host is told.
 */
function scrub<Name extends string>(record: Partial<Record<Name, string>> | undefined, ...names: Name[]): void {
  for (const name of names) {
    const text = record?.[name];
    const [host = location.origin] = /^https?:\/\/[^/?#\s]+/.exec(text ?? '') ?? [];
    if (text) record![name] = host === location.origin ? maskSecrets(text) : host;
  }
}

export type TrackingConsent = 'granted' | 'not-granted';

/**
 * Real-user monitoring. Its client is loaded after the first consent and the room tiles, which matter more, and never in
 * development or tests. What it is to be told meanwhile waits.
 */
@Injectable({ providedIn: 'root' })
export class DataDogService {
  private readonly CLASS_NAME = 'DataDogService';
  private readonly router = inject(Router);
  private readonly account = inject(AccountService);
  private readonly host = inject(AppVersionOsAndBundleService);
  private readonly afterRoomTiles$ = afterRoomTiles();
  private client?: Promise<DatadogRum>;
  private tracksViews = false;
  private hasStoppedSession = false;
  private consent: TrackingConsent = 'not-granted';

  setTrackingConsent(consent: TrackingConsent): void {
    this.consent = consent;
    if (consent === 'granted') this.init();
    // The client may come later, and must not hear of a consent that has been withdrawn meanwhile.
    this.use((client) => client.setTrackingConsent(this.consent));
    if (consent === 'not-granted') {
      removeMonitoringCookie();
      // The client has written it once more, to note the refusal.
      this.use(removeMonitoringCookie);
    }
    this.log(`Set consent to: ${consent}`);
  }

  startViewTracking(domain = 'unknown'): void {
    this.use((client) => client.setGlobalContextProperty('domain', domain));
    this.tracksViews = true;
    this.log('Starting view tracking...');
  }

  stopViewTracking(): void {
    this.tracksViews = false;
    this.hasStoppedSession = true;
    this.use((client) => {
      client.stopSession();
      client.setGlobalContextProperty('domain', 'unknown');
      client.removeGlobalContextProperty('mdc');
    });
    this.log('Stopped view tracking.');
  }

  startSessionReplayRecording(): void {
    this.use((client) => client.startSessionReplayRecording());
    this.log('Started session recording...');
  }

  stopSessionReplayRecoding(): void {
    this.use((client) => client.stopSessionReplayRecording());
    this.log('Stopped session recording.');
  }

  /** Records something that the user did, or that happened in a flow. */
  addAction(name: string, context: object = {}): void {
    this.use((client) => client.addAction(name, context));
  }

  /** Adds to what the events of the running flow say about their circumstances. Records are merged one level deep. */
  updateMdc(changes: Record<string, unknown>): void {
    this.use((client) => {
      const mdc = { ...(client.getGlobalContext()['mdc'] as Record<string, unknown> | undefined) };
      for (const [key, value] of Object.entries(changes))
        mdc[key] = isRecord(value) && isRecord(mdc[key]) ? { ...mdc[key], ...value } : value;
      client.setGlobalContextProperty('mdc', mdc);
    });
  }

  setMdc(mdc: Record<string, unknown>): void {
    this.use((client) => client.setGlobalContextProperty('mdc', mdc));
  }

  private init(): void {
    if (this.client || (isDevelopment() && !window.DD_RUM)) return;
    this.client = this.start();
    this.client.catch((error: unknown) => AppLogger.warn(this.CLASS_NAME, 'Not loaded', String(error))());
  }

  private async start(): Promise<DatadogRum> {
    await firstValueFrom(this.afterRoomTiles$);
    const client = window.DD_RUM ?? (await import('@datadog/browser-rum')).datadogRum;
    client.init({
      ...DATADOG_SETTINGS,
      env: environment.envName,
      version: environment.version,
      trackingConsent: this.consent,
      beforeSend: (event) => {
        scrub(event.view, 'url', 'referrer');
        if (event.type === 'view') scrub(event.view.performance?.lcp, 'resource_url');
        if (event.type === 'resource') scrub(event.resource, 'url');
        if (event.type === 'error') {
          scrub(event.error, 'message', 'stack');
          scrub(event.error.resource, 'url');
        }
        return true;
      },
    });
    const version = this.host.appSemanticVersion;
    client.setGlobalContext({
      versions: {
        webAppAsNumber: Number(/v(\d+)/.exec(environment.version)?.[1] ?? 0),
        nativeApp: this.host.appVersionString,
        nativeAppMajor: version?.major,
        nativeAppMinor: version?.minor,
        nativeAppPatch: version?.patch,
      },
      meta: { homeId: this.account.homeId },
    });
    client.startView({ name: ActivePage.name });
    this.followViews();
    this.followHome(client);
    this.log('Initialized.');
    return client;
  }

  private followViews(): void {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      const { name } = ActivePage;
      // After the end of a session, `setViewName` would rename the last view of that session instead of starting one.
      const isNewView = this.tracksViews || this.hasStoppedSession;
      this.hasStoppedSession = false;
      // What the guards of the page have just told comes first: the flow of a view, or the end of the session before it.
      this.use((client) => (isNewView ? client.startView({ name }) : client.setViewName(name)));
    });
  }

  private followHome(client: DatadogRum): void {
    this.account.homeId$.subscribe((homeId) => {
      const meta = client.getGlobalContext()['meta'] as { homeId?: number } | undefined;
      if (meta?.homeId === homeId) return;
      client.setGlobalContextProperty('meta', { ...meta, homeId });
      this.log(`Updated homeId in global context to: ${homeId}`);
    });
  }

  private use(work: (client: DatadogRum) => void): void {
    this.client?.then(work, () => undefined);
  }

  private log(text: string): void {
    AppLogger.log(this.CLASS_NAME, text)();
  }

  // Nothing uses what follows. It completes what is offered here.

  get isDataDogInitialized(): boolean {
    return !!this.client;
  }
}
