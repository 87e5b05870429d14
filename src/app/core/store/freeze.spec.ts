import { Store, createAction, createReducer, on, props, provideStore } from '@ngrx/store';
import { TestBed } from '@angular/core/testing';
import { developmentMetaReducers } from './freeze';

interface Visit {
  at: Date;
  guests: string[];
}
const came = createAction('[Test] Came', props<{ visit: Visit }>());

it('refuses changes of a stored record, but not of its dates', () => {
  const visits = createReducer<Visit[]>(
    [],
    on(came, (state, { visit }) => [...state, visit]),
  );
  const runtimeChecks = { strictActionImmutability: false, strictStateImmutability: false };
  TestBed.configureTestingModule({
    providers: [provideStore({ visits }, { metaReducers: developmentMetaReducers, runtimeChecks })],
  });
  const visit = { at: new Date(0), guests: ['Ann'] };
  TestBed.inject(Store).dispatch(came({ visit }));
  expect(() => visit.guests.push('Ben')).toThrow(TypeError);
  expect(Object.isFrozen(visit.at)).toBe(false);
});
