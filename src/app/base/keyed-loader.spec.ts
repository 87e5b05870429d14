/*
 * Drives a loader by hand: the key is a signal, and each load hands out a Subject that the test
 * answers, fails or leaves open. Loads that follow from a new key or a reload start in an effect
 * and so need a tick, whereas renew subscribes at once.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { keyedLoader } from './keyed-loader';

function setUp() {
  const month = signal<string | undefined>(undefined);
  const answers: Subject<number>[] = [];
  // push returns the new length, so minus one finds the Subject just added: answers[n] belongs to
  // the load number n, counted from zero.
  const load = () => answers[answers.push(new Subject<number>()) - 1];
  const loader = TestBed.runInInjectionContext(() => keyedLoader({ key: month, load }));
  const show = (key: string) => {
    month.set(key);
    TestBed.tick();
  };
  return { month, answers, loader, show, state: () => [loader.status(), loader.value()] };
}

describe('keyedLoader', () => {
  it('never shows one key with the answer for another', () => {
    const { month, answers, loader, show, state } = setUp();
    expect(state()).toEqual(['idle', undefined]);
    show('January');
    answers[0].next(1);
    expect(state()).toEqual(['ready', 1]);

    month.set('February');
    // Value and status are computed from the key, so they are right even before the effect has
    // run.
    expect(state()).toEqual(['loading', undefined]);
    expect(loader.latest()).toEqual({ key: 'January', value: 1 });
    TestBed.tick();
    show('March');
    answers[2].next(3);
    // February's load was unsubscribed when March came, so its late answer goes nowhere.
    answers[1].next(2);
    expect(state()).toEqual(['ready', 3]);
  });

  it('goes on after a failure, and keeps the value while it is loaded again', () => {
    const { answers, loader, show, state } = setUp();
    show('January');
    const refusal = new Error('refused');
    answers[0].error(refusal);
    expect([...state(), loader.error()]).toEqual(['failed', undefined, refusal]);

    loader.reload();
    TestBed.tick();
    answers[1].next(1);
    loader.reload();
    // The new round makes a new request, hence "loading" without a tick; the key is the same, so
    // the value stays.
    expect([...state(), loader.error()]).toEqual(['loading', 1, undefined]);
  });

  it('renews unseen: only an answer for the same key changes anything', () => {
    const { answers, loader, show, state } = setUp();
    show('January');
    answers[0].next(1);
    loader.renew();
    expect(state()).toEqual(['ready', 1]);
    answers[1].error(new Error('offline'));
    expect(state()).toEqual(['ready', 1]);
    loader.renew();
    answers[2].next(2);
    expect(state()).toEqual(['ready', 2]);

    loader.renew();
    show('February');
    // The change to February also cancelled the running renewal, answers[3]. February's own load
    // is answers[4], still open.
    answers[3].next(3);
    expect(state()).toEqual(['loading', undefined]);
  });
});
