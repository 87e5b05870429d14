import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Observable, Subject, defer } from 'rxjs';
import { LoadableDataState } from './loadable-data-state';

const requests: Subject<string>[] = [];

@Injectable({ providedIn: 'root' })
class TestState extends LoadableDataState<string> {
  protected readonly loadData$: Observable<string> = defer(() => {
    requests.push(new Subject());
    return requests[requests.length - 1];
  });
}

it('keeps the newest load, shares it, and is free again after a failure', () => {
  requests.length = 0;
  const state = TestBed.inject(TestState);
  const flags: boolean[] = [];
  state.isLoading$.subscribe((isLoading) => flags.push(isLoading));
  const received: string[] = [];

  state.loadData().subscribe((data) => received.push(`replaced: ${data}`));
  const load$ = state.loadData();
  load$.subscribe((data) => received.push(data));
  requests[1].next('new');
  expect(requests[0].observed).toBe(false);
  load$.subscribe((data) => received.push(data));
  expect([requests.length, received, state.data, state.loadedAtLeastOnce]).toEqual([
    2,
    ['replaced: new', 'new', 'new'],
    'new',
    true,
  ]);

  const failed = vi.fn();
  state.loadData().subscribe({ error: failed });
  requests[2].error(new Error('503'));
  expect(failed).toHaveBeenCalledTimes(1);
  expect(state.data).toBe('new');
  expect(flags.at(-1)).toBe(false);
});

it.each([
  ['is written and read again', true, true, 'new'],
  ['is refused', false, false, null],
  ['is written but cannot be read', true, false, null],
])('is updating until a change %s', (_, isWritten, isRead, data) => {
  requests.length = 0;
  const state = TestBed.inject(TestState);
  const seen: unknown[] = [];
  state.isUpdating$.subscribe((isUpdating) => seen.push(isUpdating));
  const write = new Subject<void>();
  const answer$ = state.change(write);
  answer$.subscribe((isSaved) => seen.push({ isSaved, data: state.data }));
  if (isWritten) {
    write.next();
    write.complete();
    expect(seen).toEqual([false, true]);
    if (isRead) requests[0].next('new');
    else requests[0].error(new Error('503'));
  } else write.error(new Error('422'));
  expect(seen).toEqual([false, true, false, { isSaved: isWritten, data }]);
  expect(requests).toHaveLength(isWritten ? 1 : 0);
});
