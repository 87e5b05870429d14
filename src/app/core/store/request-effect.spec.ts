/*
 * Runs an effect built by `requestEffect` in a real store and checks what its requests turn into.
 * Each save makes `call` push a subject into `requests`; the test ends the request through that
 * subject, and the actions that follow collect in `results`. Both lists and the mocks are shared,
 * so they are emptied before each test.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Actions, EFFECTS_ERROR_HANDLER, provideEffects } from '@ngrx/effects';
import { Action, Store, createActionGroup, emptyProps, props, provideStore } from '@ngrx/store';
import { Subject } from 'rxjs';
import { ErrorModalService } from '../http/error-modal.service';
import { keepEffectAlive } from './keep-effect-alive';
import { requestEffect } from './request-effect';

const Test = createActionGroup({
  source: 'Test',
  events: {
    Save: props<{ room: number; value: string }>(),
    Reset: props<{ room: number }>(),
    Saved: props<{ value: string }>(),
    Failed: props<{ room: number }>(),
    Ping: emptyProps(),
  },
});

const requests: { room: number; value: string; answer: Subject<string> }[] = [];

@Injectable()
class TestEffects {
  readonly save$ = requestEffect({
    on: Test.save,
    // Saves for one room share a group, so a newer one cancels only the older one of that room.
    latestPer: ({ room }) => room,
    overruledBy: [Test.reset],
    call: ({ room, value }) => {
      const answer = new Subject<string>();
      requests.push({ room, value, answer });
      return answer;
    },
    done: (value) => {
      // An error thrown here lands in the same `catchError` as a failed request, so it also ends
      // as `Failed`.
      if (value === 'malformed') throw new TypeError('cannot read this');
      return Test.saved({ value });
    },
    failed: (_, { room }) => Test.failed({ room }),
    // The `TypeError` from `done` has no status, and undefined is not 404, so it opens the dialog
    // as a 500 does.
    dialog: (_, error) => (error as { status?: number }).status !== 404,
  });
}

const showHttpErrorModal = vi.fn();
const handleError = vi.fn();
const results: Action[] = [];

beforeEach(() => {
  requests.length = results.length = 0;
  showHttpErrorModal.mockClear();
  handleError.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideStore({}),
      provideEffects(TestEffects),
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
      { provide: ErrorHandler, useValue: { handleError } },
      { provide: EFFECTS_ERROR_HANDLER, useValue: keepEffectAlive },
    ],
  });
  TestBed.inject(Actions).subscribe((action) => {
    if ([Test.saved.type, Test.failed.type].some((type) => type === action.type)) results.push(action);
  });
});

/**
 * The effect runs during the dispatch, so the last entry in `requests` already belongs to this
 * save.
 */
const save = (room: number, value: string): Subject<string> => {
  TestBed.inject(Store).dispatch(Test.save({ room, value }));
  return requests.at(-1)?.answer as Subject<string>;
};

it.each([
  ['an answer', (answer: Subject<string>) => answer.next('a'), Test.saved({ value: 'a' }), 0],
  [
    'a failure',
    (answer: Subject<string>) => answer.error(new HttpErrorResponse({ status: 500 })),
    Test.failed({ room: 1 }),
    1,
  ],
  [
    'a failure without dialog',
    (answer: Subject<string>) => answer.error(new HttpErrorResponse({ status: 404 })),
    Test.failed({ room: 1 }),
    0,
  ],
  [
    'an answer that nobody can read',
    (answer: Subject<string>) => answer.next('malformed'),
    Test.failed({ room: 1 }),
    1,
  ],
])('turns %s into one action, and listens on', (_, end, result, dialogs) => {
  end(save(1, 'a'));
  expect(results).toEqual([result]);
  expect(showHttpErrorModal).toHaveBeenCalledTimes(dialogs);
  // The failure was caught inside the inner request, so the group for room 1 still listens.
  save(1, 'b').next('b');
  expect(results.at(-1)).toEqual(Test.saved({ value: 'b' }));
});

it('lets the newest request win within one room and leaves other rooms alone', () => {
  const [first, other, second, overruled] = [save(1, 'first'), save(2, 'other'), save(1, 'second'), save(3, 'x')];
  TestBed.inject(Store).dispatch(Test.reset({ room: 3 }));
  // `observed` tells whether the effect is still subscribed. 'second' cancelled 'first', the reset
  // ended 'x' in room 3, and room 2 was left alone.
  expect([first, other, second, overruled].map(({ observed }) => observed)).toEqual([false, true, true, false]);
  other.next('other');
  second.next('second');
  expect(results).toEqual([Test.saved({ value: 'other' }), Test.saved({ value: 'second' })]);
});
