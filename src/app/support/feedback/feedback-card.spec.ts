/*
 * Tests when the card asks for feedback and what happens from the first star to the end of the
 * thanks. Time is faked and the server's answer is a Subject, so each test decides when the rating
 * arrives, when the request is answered and when the thanks end. The stored date is checked in the
 * real local storage.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { HomeService } from '../../core/home/home.service';
import { FeedbackCardComponent } from './feedback-card.component';

const DAY = 86_400_000;
const NOW = Date.parse('2025-03-15T09:20:00Z');
const KEY = 'lastFeedbackDate_ESR';

const answer = new Subject<unknown>();
const sendFeedback = vi.fn(() => answer);

function createCard(lastSent?: string) {
  // The clock and the stored date must be ready before the card exists, since its state compares
  // them once, when created.
  vi.useFakeTimers({ now: NOW });
  if (lastSent !== undefined) localStorage.setItem(KEY, lastSent);
  TestBed.configureTestingModule({
    providers: [
      { provide: HomeService, useValue: { sendFeedback } },
      { provide: ErrorModalService, useValue: {} },
    ],
  });
  const card = TestBed.createComponent(FeedbackCardComponent);
  // The input is required, so it is set before the first change detection reads it.
  card.componentRef.setInput('feature', 'ESR');
  card.detectChanges();
  return card;
}

// Exactly 14 days is enough, because the comparison includes the limit. No date counts as time 0,
// long past, and an unreadable one gives NaN, for which the comparison is false.
it.each([
  ['never', undefined, true],
  ['14 days ago', String(new Date(NOW - 14 * DAY)), true],
  ['13 days ago', String(new Date(NOW - 13 * DAY)), false],
  ['at an unreadable time', 'yesterday', false],
])('last feedback %s: asks again %s %s', (_when, date, asks) => {
  expect(createCard(date).nativeElement.querySelectorAll('app-star-rating')).toHaveLength(asks ? 1 : 0);
});

it('sends the corrected rating and the comment, gives thanks for three seconds and then rests', () => {
  const card = createCard();
  const element = card.nativeElement as HTMLElement;
  const update = (ms: number): void => {
    vi.advanceTimersByTime(ms);
    card.detectChanges();
  };
  const find = <E extends HTMLElement>(selector: string): E => element.querySelector<E>(selector)!;

  find<HTMLInputElement>('app-star-rating [aria-label="2 stars"]').click();
  // Gives the stars time to pass the rating on, after which the comment box and button are
  // rendered.
  update(1000);
  const comment = find<HTMLTextAreaElement>('textarea');
  comment.value = 'More colours';
  comment.dispatchEvent(new Event('input'));
  const send = find<HTMLButtonElement>('button[kivoButton]');
  // No time passes between this correction and the sending, so the 4 arrives only because send()
  // collects it.
  find<HTMLInputElement>('app-star-rating [aria-label="4 stars"]').click();
  send.click();
  update(0);
  expect(sendFeedback).toHaveBeenCalledWith('ESR', 4, 'More colours');
  expect(send.disabled).toBe(true);

  answer.next({});
  update(0);
  expect(element.textContent).toContain('Thank you for your feedback');
  // A precision of -4 accepts a difference below 5000 ms; the stored text has whole seconds only.
  expect(Date.parse(localStorage.getItem(KEY)!)).toBeCloseTo(Date.now(), -4);
  // The thanks last 3000 ms, after which the state no longer asks and the card is empty.
  update(3000);
  expect(element.textContent).toBe('');
});

it('takes note of feedback that arrives after its card has gone', () => {
  const card = createCard();
  const click = (selector: string) => (card.nativeElement as HTMLElement).querySelector<HTMLElement>(selector)!.click();
  click('app-star-rating [aria-label="4 stars"]');
  vi.advanceTimersByTime(1000);
  card.detectChanges();
  click('button[kivoButton]');
  // The request is still open here, and its answer must be stored although the card is destroyed.
  card.destroy();
  answer.next({});
  expect(localStorage.getItem(KEY)).not.toBeNull();
});
