import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { TendraActions } from './tendra.actions';
import { selectIncidents } from './tendra.slice';

it('loads the incidents, and has none after a failure', () => {
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  const store = TestBed.inject(Store);
  const incidents = store.selectSignal(selectIncidents);
  store.dispatch(TendraActions.loadIncidents());
  requestTo('GET /incidents').flush({ incidents: [{ id: 1 }] });
  expect(incidents()).toEqual([{ id: 1 }]);
  store.dispatch(TendraActions.loadIncidents());
  requestTo('GET /incidents').flush('', { status: 500, statusText: 'x' });
  expect(incidents()).toEqual([]);
});
