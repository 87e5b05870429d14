import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { AccountService } from '../../core/account/account.service';
import { RoomFacade } from '../../core/rooms/room.facade';
import { DataDogService } from './data-dog.service';

interface SentEvent {
  type: string;
  view: { url: string; referrer: string };
  [details: string]: unknown;
}

let calls: [operation: string, ...values: unknown[]][];

async function start(work: (monitoring: DataDogService) => void): Promise<void> {
  vi.useFakeTimers();
  calls = [];
  const client = new Proxy(
    {},
    // A promise that gives the client looks for "then".
    {
      // A function under this name would make the promise treat the client as another promise and
      // wait for it without end, so `init` would not finish.
      get: (_, name: string) =>
        name === 'then' ? undefined : (...values: unknown[]) => void calls.push([name, ...values]),
    },
  );
  vi.stubGlobal('DD_RUM', client);
  // `homeId$` completes without a value, so the service doesn't ask this client for its global
  // context, which would be undefined here.
  TestBed.configureTestingModule({
    providers: [
      { provide: AccountService, useValue: { homeId: 7, homeId$: of() } },
      { provide: RoomFacade, useValue: { rooms$: of([]) } },
    ],
  });
  work(TestBed.inject(DataDogService));
  await vi.advanceTimersByTimeAsync(100);
}

it('never hears of a consent that was withdrawn while it was on its way', async () => {
  // All three calls run before the client is initialized, so the queued consent callback reads the
  // value as it stands after the last one.
  await start((monitoring) => {
    monitoring.setTrackingConsent('granted');
    monitoring.addAction('waiting');
    monitoring.setTrackingConsent('not-granted');
  });
  expect(calls.find(([name]) => name === 'init')![1]).toMatchObject({ trackingConsent: 'not-granted' });
  expect(calls).not.toContainEqual(['setTrackingConsent', 'granted']);
});

it('hears at once of a consent that is withdrawn later', async () => {
  await start((monitoring) => monitoring.setTrackingConsent('granted'));
  TestBed.inject(DataDogService).setTrackingConsent('not-granted');
  // The client is reached through a promise even once it is there; advancing by 0 ms lets that
  // callback run.
  await vi.advanceTimersByTimeAsync(0);
  expect(calls.at(-1)).toEqual(['setTrackingConsent', 'not-granted']);
});

it('sends neither tokens nor the e-mail and postal addresses that requests carry', async () => {
  await start((monitoring) => monitoring.setTrackingConsent('granted'));
  const { beforeSend } = calls.find(([name]) => name === 'init')![1] as { beforeSend(event: SentEvent): boolean };
  const page = `${location.origin}/en/tariff/verify?token=`;
  const request = `${location.origin}/api/users/`;
  const event = {
    type: 'error',
    view: { url: `${page}s3cret`, referrer: `${page}s3cret` },
    error: {
      message: `No answer for ${request}ann%40example.org/iterable?t=1: 500`,
      stack: `load@https://app.example/main.js:1:2 ann@example.org`,
      resource: { url: `${request}ann@example.org` },
    },
  };
  // The hook changes the event in place and returns true, so the same object is compared
  // afterwards.
  expect(beforeSend(event)).toBe(true);
  expect(event).toEqual({
    type: 'error',
    view: { url: `${page}***`, referrer: `${page}***` },
    error: {
      message: `No answer for ${request}***/iterable?t=1: 500`,
      stack: 'load@https://app.example/main.js:1:2 ***',
      resource: { url: `${request}***` },
    },
  });
  // Another origin than the page's loses its whole path and query.
  const search = { type: 'resource', view: event.view, resource: { url: 'https://maps.example/Search?4sSeeweg%204' } };
  beforeSend(search);
  expect(search.resource.url).toBe('https://maps.example');
});
