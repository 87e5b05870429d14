import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideMockStore } from '@ngrx/store/testing';
import { Observable, of } from 'rxjs';
import { provideTestBackend } from '../../../../testing/backend';
import { requestTo } from '../../../../testing/core-store';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { InstructionFacade } from './instruction.facade';
import { SystemSearchService } from './system-search.service';
import { WizoService } from './wizo.service';

const dialog = vi.fn();
const received = vi.fn();
let backend: HttpTestingController;

const answer = (status: number) => backend.expectOne(() => true).flush(null, { status, statusText: String(status) });

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideTestBackend(), provideMockStore(), { provide: IS_LINE_LUMO, useValue: of(false) }],
  });
  TestBed.inject(ErrorModalService).showHttpErrorModal = dialog.mockClear();
  backend = TestBed.inject(HttpTestingController);
  received.mockClear();
});
afterEach(() => backend.verify());

const CALLS = {
  ticket: (wizo: WizoService) => wizo.createCompatibilityReviewTicket('XU1', 'a'),
  deletion: (wizo: WizoService) => wizo.deleteInstructions('XU1'),
  write: (wizo: WizoService) => wizo.createOrUpdateInstructions('XU1', '5'),
  'next step': (wizo: WizoService) => wizo.traverseInstructionFlowToNextStep('XU1', 'a', 'en', {}),
  'previous step': (wizo: WizoService) => wizo.traverseInstructionFlowToPreviousStep('XU1', 'a', 'en'),
};

it.each<[keyof typeof CALLS, number, unknown, number]>([
  ['ticket', 204, true, 0],
  ['ticket', 404, false, 0],
  ['ticket', 500, false, 1],
  ['deletion', 404, true, 0],
  ['deletion', 500, false, 1],
  ['write', 404, null, 1],
  ['next step', 404, null, 0],
  ['next step', 500, { failedToLoad: true }, 1],
  ['previous step', 500, null, 1],
])('a %s answered with %i gives %j and %i dialogs', (call, status, value, dialogs) => {
  (CALLS[call](TestBed.inject(WizoService)) as Observable<unknown>).subscribe(received);
  answer(status);
  expect(received.mock.calls).toEqual([[value]]);
  expect(dialog).toHaveBeenCalledTimes(dialogs);
});

it.each([
  ['YE1', 'temperaturesensor'],
  ['DX1', 'radiatorThermostat'],
  ['XU1', undefined],
])('creates for %s without instructions those for %s, but not after a failed read', (serial, kind) => {
  const load = () => TestBed.inject(InstructionFacade).loadInstructions(serial).subscribe(received);
  load();
  answer(500);
  load();
  requestTo(`GET /devices/${serial}/instructions`).flush([]);
  if (kind) requestTo(`PUT /devices/${serial}/instructions/${kind}`).flush({ id: 'new' });
  expect(received.mock.calls).toEqual([[null], [kind ? [{ id: 'new' }] : []]]);
});

it('lists wireless thermostats after the wired ones, once, and only for the newest search', () => {
  const catalogue = TestBed.inject(SystemSearchService);
  const query = catalogue.searchRoomThermostatByTextAndInterfacesIncludeWireless('', [{ id: '169' }], 0, 25);
  query.valueChanges.subscribe(received);
  query.refetch({ searchText: 'dial', limit: 50 });

  const [older, newer] = backend.match(() => true);
  const fixed = { offset: 0, interfaceIds: ['169'], excludedTags: ['kivoTavra'] };
  expect(older.request.body.variables).toEqual({ ...fixed, searchText: 'initial search', limit: 25 });
  expect(newer.request.body.variables).toEqual({ ...fixed, searchText: 'dial', limit: 50 });
  expect(older.cancelled).toBe(true);
  const list = (...ids: string[]) => ({ systems: ids.map((id) => ({ id })) });
  newer.flush({ data: { searchSystems: list('b', 'a'), additionalSystems: list('c', 'a') } });
  expect(received.mock.calls).toEqual([[{ data: { searchSystems: list('b', 'a', 'c') } }]]);
});
