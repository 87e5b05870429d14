import { TestBed } from '@angular/core/testing';
import { Observable } from 'rxjs';
import { HOME, LUMO_HOME, exchange, provideTestBackend } from '../../../testing/backend';
import { RoomOverlaysRequest } from '../rooms/room';
import { HomeService } from './home.service';

let service: HomeService;
beforeEach(() => {
  TestBed.configureTestingModule({ providers: provideTestBackend() });
  service = TestBed.inject(HomeService);
});

it.each<[string, (home: HomeService) => Observable<unknown>, unknown[]]>([
  ['the home', (home) => home.loadHomeDetails(), ['GET', HOME, null]],
  ['another home', (home) => home.loadLineLumoHomeDetails(5), ['GET', '/api/wendo/homes/5', null]],
  ['the end of overlays', (home) => home.cancelOverlays([3, 7]), ['DELETE', `${HOME}/overlay?rooms=3,7`, null]],
  ['a scanned device', (home) => home.loadDevice('../me?'), ['GET', '/api/plexa/v2/devices/..%2Fme%3F', null]],
  ['a Lumo device', (home) => home.loadLineLumoDevice('NV1'), ['GET', `${LUMO_HOME}/devices/NV1`, null]],
  [
    'a consent',
    (home) => home.grantRemoteMonitoringConsent('ZOLM'),
    ['PUT', `${HOME}/consent`, { consentGranted: { partner: 'ZOLM', additionalConsents: ['REMOTE_MONITORING'] } }],
  ],
])('asks for %s', (_, call, sent) => {
  expect(exchange(call(service), {}).sent).toEqual(sent);
});

it('sends the temperatures of overlays in both units and leaves the request as it was', () => {
  const boost = { type: 'HEATING', power: 'ON', isBoost: true, temperature: { value: 20, precision: 0.1 } } as const;
  const off = { type: 'HEATING', power: 'OFF', temperature: null } as const;
  const halfAnHour = { typeSkillBasedApp: 'TIMER', durationInSeconds: 1800 } as const;
  const termination = { typeSkillBasedApp: 'MANUAL' } as const;
  const request: RoomOverlaysRequest = {
    overlays: [
      { room: 1, overlay: { setting: boost, termination: halfAnHour } },
      { room: 2, overlay: { setting: off, termination } },
    ],
  };
  const before = structuredClone(request);
  expect(exchange(service.updateOverlays(request)).sent[2]).toEqual({
    overlays: [
      {
        room: 1,
        overlay: { setting: { ...boost, temperature: { celsius: 20, fahrenheit: 68 } }, termination: halfAnHour },
      },
      { room: 2, overlay: { setting: off, termination } },
    ],
  });
  expect(request).toEqual(before);
});

it('never asks for the device list of a Lumo home', () => {
  const devices = vi.fn();
  const list = service.loadDeviceList();
  window.isLineLumo = true;
  list.subscribe(devices);
  expect(devices).toHaveBeenCalledExactlyOnceWith([]);
});
