/*
 * Drives the care facade with the real effects and store over a faked HTTP backend, from a call to
 * the requests it causes and the state that its streams then show. A test usually calls the
 * facade, answers the requests in the order in which they arise, and reads the first value of a
 * stream. Local storage outlives a page within a test and is cleared between tests.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { AccountService } from '../account/account.service';
import { Home } from '../home/home';
import { ErrorModalService } from '../http/error-modal.service';
import { Incident } from './care';
import { TendraFacade } from './tendra.facade';

const FAILURE = { status: 500, statusText: 'Error' };
const system = { modelName: 'Hestia Ember 20', shortModelName: 'Ember 20', manufacturers: [{ name: 'Hestia' }] };
const ember = { present: true, manufacturer: 'Hestia', modelName: 'Hestia Ember 20', shortModelName: 'Ember 20' };

/** A fresh page, over whatever the last one has stored. */
function openPage() {
  // Resetting the module gives a new store and new services, while local storage stays, so a
  // second call within a test acts like a reload of the page.
  TestBed.resetTestingModule().configureTestingModule({ providers: provideCoreStoreForTests() });
  return {
    facade: TestBed.inject(TendraFacade),
    backend: TestBed.inject(HttpTestingController),
    dialog: TestBed.inject(ErrorModalService).showHttpErrorModal,
  };
}

/**
 * Incident n was detected 5 - n hours ago, so a higher id is a later one: incident 3 gives "2
 * hours ago".
 */
const incident = (id: number, status: Incident['status']): Incident => ({
  id,
  status,
  zoneName: `Room ${id}`,
  detectedAt: new Date(Date.now() - (5 - id) * 3_600_000).toISOString(),
});

beforeEach(() => localStorage.clear());

// In the third case the closed incident is the later one, yet the older one in progress is
// current. In the fourth the later of two new ones wins although it is listed first.
it.each([
  [[], { status: 'NO_INCIDENT' }],
  [[incident(1, 'CLOSED')], { status: 'NO_NEW_INCIDENT' }],
  [[incident(1, 'IN_PROGRESS'), incident(2, 'CLOSED')], { status: 'IN_PROGRESS', zoneName: 'Room 1' }],
  [[incident(3, 'NEW'), incident(1, 'NEW')], { status: 'NEW_INCIDENT', id: 3, relativeTime: '2 hours ago' }],
])('finds the current incident, and has none after a failure (%#)', async (incidents, current) => {
  const { facade } = openPage();
  facade.loadIncidents();
  requestTo('GET /incidents').flush({ incidents });
  expect(await firstValueFrom(facade.supplementedIncident$)).toMatchObject(current);
  facade.loadIncidents();
  requestTo('GET /incidents').flush('', FAILURE);
  expect(await firstValueFrom(facade.supplementedIncident$)).toEqual({ status: 'NO_INCIDENT' });
});

// Without data no catalogue request is expected, as in the third case, where the id 3 is ignored
// because the home has no boiler. A null system is a valid reply and leaves only the user's
// answer.
it.each([
  [{ present: true, id: 3 }, { system }, ember],
  [{ present: true, id: 3 }, { system: null }, { present: true }],
  [{ present: false, id: 3 }, undefined, { present: false }],
  [undefined, undefined, {}],
])('loads the boiler %j', async (boiler, data, boilerData) => {
  const { facade, backend } = openPage();
  facade.loadHeatingSystemInfoAndBoilerData();
  requestTo('GET /heatingSystem').flush({ boiler });
  if (data) backend.expectOne('/api/zarn/graphql').flush({ data });
  expect(await firstValueFrom(facade.boilerData$)).toEqual(boilerData);
  expect(await firstValueFrom(facade.isLoadingBoilerData$)).toBe(false);
});

it('shows a boiler for which the storage has no room', async () => {
  const { facade, backend } = openPage();
  // Kept before the spy replaces it, since calling setItem on the storage from within the mock
  // would call the mock again.
  const setItem = Storage.prototype.setItem;
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    // Short values still fit, so only a longer one, such as a whole boiler, meets the full
    // storage. The load must end normally all the same.
    if (value.length > 20) throw new DOMException('The storage is full.', 'QuotaExceededError');
    setItem.call(this, key, value);
  });
  facade.loadHeatingSystemInfoAndBoilerData();
  requestTo('GET /heatingSystem').flush({ boiler: { present: true, id: 3 } });
  backend.expectOne('/api/zarn/graphql').flush({ data: { system } });
  expect(await firstValueFrom(facade.boilerData$)).toEqual(ember);
  expect(await firstValueFrom(facade.isLoadingBoilerData$)).toBe(false);
});

// The first page stores the boiler, and the second fails to load. Home 7 still sees its boiler and
// gets no dialog; home 8 must not see another home's boiler, and is told of the failure.
it.each([
  [7, ember, 0],
  [8, null, 1],
])('shows the stored boiler of home 7 in home %i as %j, with %i dialogs', async (homeId, boilerData, dialogs) => {
  const first = openPage();
  first.facade.loadHeatingSystemInfoAndBoilerData();
  requestTo('GET /heatingSystem').flush({ boiler: { present: true, id: 3 } });
  first.backend.expectOne('/api/zarn/graphql').flush({ data: { system } });

  const { facade, backend, dialog } = openPage();
  // Set before the load, because the failure is judged by the home that the account names at that
  // moment.
  TestBed.inject(AccountService).homeId = homeId;
  facade.loadHeatingSystemInfoAndBoilerData();
  backend.expectOne(({ url }) => url.endsWith('/heatingSystem')).flush('', FAILURE);
  expect(await firstValueFrom(facade.boilerData$)).toEqual(boilerData);
  expect(dialog).toHaveBeenCalledTimes(dialogs);
});

it('sends the last of several quick answers after the first, and reads again what holds after a lost one', async () => {
  const { facade } = openPage();
  // The calls are not awaited, so the second and third answers arrive while the first request is
  // still open.
  for (const present of [false, false, true]) void facade.updateUnderfloorHeatingInfo(present);
  const first = requestTo('PUT /heatingSystem/underfloorHeating');
  expect(first.request.body).toEqual({ present: false });
  first.flush(null);
  const second = requestTo('PUT /heatingSystem/underfloorHeating');
  expect(second.request.body).toEqual({ present: true });
  second.flush('', FAILURE);
  // The failed write causes this read by itself. The backend may have stored the answer although
  // its reply was lost, and here it did.
  requestTo('GET /heatingSystem').flush({ underfloorHeating: { present: true } });
  expect(await firstValueFrom(facade.underfloorHeatingInfo$)).toEqual({ present: true });
});

it('sends a refused boiler again, and tells of a failed reload after it', () => {
  const { facade, dialog } = openPage();
  facade.loadHeatingSystemInfoAndBoilerData();
  requestTo('GET /heatingSystem').flush({});
  void facade.updateBoilerInfo({ present: false });
  requestTo('PUT /heatingSystem/boiler').flush('', FAILURE);
  // The refused update has already led to a reload, and the retry must still know the boiler that
  // was sent, although this reply does not contain it.
  requestTo('GET /heatingSystem').flush({});
  facade.retryUpdateBoilerInfo();
  const retry = requestTo('PUT /heatingSystem/boiler');
  expect(retry.request.body).toEqual({ present: false });
  retry.flush(null);
  requestTo('GET /heatingSystem').flush('', FAILURE);
  expect(dialog).toHaveBeenCalledOnce();
});

/**
 * The space in the user id "a b" has to arrive encoded.
 */
const WHO = 'latitude=52.5&longitude=13.4&user=a%20b';

// The file column is the ending of the file's name: empty for the shared file, null where no
// request may be made. With both languages present the English address is taken; the second case
// has only the German one, which the fallback finds. FIXORA's address carries no customer data.
it.each([
  ['KIVO_360_DEMO', 'DEU', '', { en: '/book', de: '/buchen' }, `/book?${WHO}`],
  ['VARENTA_NL', 'DEU', '', { de: '/buchen?a=1' }, `/buchen?a=1&${WHO}`],
  ['FIXORA', 'DEU', '_FIXORA', { en: '/book' }, '/book'],
  ['FIXORA', 'FRA', '_FIXORA', { en: '/book' }, undefined],
  ['ZOLM', 'DEU', null, {}, undefined],
  [null, 'DEU', null, {}, undefined],
])('finds the repair service of %s in %s', async (partner, country, file, url, address) => {
  const { facade, backend } = openPage();
  Object.assign(TestBed.inject(AccountService), { getStoredResident: () => ({ id: 'a b' }) });
  const geolocation = { latitude: 52.5, longitude: 13.4 };
  const load = facade.loadBrsData({ partner, address: { country }, geolocation } as Home);
  // The file knows only DEU, so the case with FRA finds no services although its file was fetched.
  const DEU = { descriptions: {}, services: [{ name: 'repair', url }], supportedLanguages: ['de'] };
  if (file !== null) backend.expectOne(`assets/api/partners/repair_services_url${file}.json`).flush({ DEU });
  // Finding no repair service is a success too: the load gives true for ZOLM and for a home
  // without a partner.
  expect(await load).toBe(true);
  expect((await firstValueFrom(facade.brsData$))?.serviceUrls?.['repair']).toBe(address);
});
