/*
 * Checks the model search of BoilerApiService: when it sends a request, when it gives one up and
 * how it shows a failure. Fake timers drive the debounce and a testing backend holds each request
 * until a test answers it. Queries go in through the public subject, as a search field would send
 * them.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BoilerApiService, BoilerTypeaheadQuery } from './boiler-api.service';

let api: BoilerApiService;
/**
 * match also takes the requests off the open list, so each call returns just those made since the
 * last one.
 */
const requests = () => TestBed.inject(HttpTestingController).match(() => true);
const found = (modelName: string) => ({ data: { searchSystems: { systems: [{ id: '1', modelName }] } } });
const shown = () => api.boilersTypeaheadResults$.value.map(({ modelName }) => modelName);

/** Pushes the queries in quick succession, and gives the requests that follow. */
function type(...queries: (string | BoilerTypeaheadQuery)[]) {
  for (const query of queries) {
    api.boilerModelsTypeaheadQuery.next(typeof query === 'string' ? { searchText: query, manufacturerId: '1' } : query);
    vi.advanceTimersByTime(199);
  }
  // Steps of 199 ms keep each query inside the 200 ms debounce, and this last millisecond lets the
  // final one through. For two queries it fires at 399 ms, 200 after the second.
  vi.advanceTimersByTime(1);
  return requests();
}

beforeEach(() => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  api = TestBed.inject(BoilerApiService);
});
afterEach(() => vi.useRealTimers());

// Each inner list is one burst. "abcd" followed by "abc" sends nothing, because the query that
// settles equals the last one. An empty query is not sent but counts as the last, so "abc" after
// it is sent again.
it.each([
  [[['ab', 'abcd ']], 1],
  [[['abcd', 'abc']], 0],
  [[['  ']], 0],
  [[[''], ['abc']], 1],
  [[[{ searchText: 'abc', manufacturerId: '2' }]], 1],
  [[[{ searchText: 'abc', manufacturerId: '1', forceRetry: true }]], 1],
])('after a search for "abc", %j makes %i requests', (bursts, count) => {
  type('abc')[0].flush(found('first'));
  expect(bursts.flatMap((burst) => type(...burst))).toHaveLength(count);
  // The new requests stay unanswered, so the first results must still be there.
  expect(shown()).toEqual(['first']);
});

it('gives a search up for a newer one, and for another manufacturer', () => {
  const [older] = type('a');
  type('ab')[0].flush(found('newer'));
  expect([older.cancelled, shown()]).toEqual([true, ['newer']]);

  const [running] = type('abc');
  api.clearBoilerModels();
  expect([running.cancelled, shown(), api.isTypeaheadRequestPending$.value]).toEqual([true, [], false]);
  // Lets the empty query from the clearing settle. Otherwise the next "abc" would replace it
  // within the debounce and be dropped as a repeat.
  vi.advanceTimersByTime(200);
  expect(type('abc')).toHaveLength(1);
});

it('shows a failure until the next query, also one that is not sent', () => {
  const errors: boolean[] = [];
  api.typeaheadError$.subscribe((error) => errors.push(!!error));
  type('a')[0].flush(found('first'));
  type('ab')[0].flush('', { status: 500, statusText: 'Error' });
  expect([shown(), api.isTypeaheadRequestPending$.value]).toEqual([[], false]);
  // The empty query sends nothing but still clears the error, hence the last false.
  type('');
  expect(errors).toEqual([false, true, false]);
});
