/*
 * Runs the relay panel in the document with a stubbed DhwStateService and a fake clock. Each test
 * calls open with a first state, then checks the texts, or works the switch or the button and
 * checks what follows. The subject state$ plays the home and outlives the single test, so open
 * pushes the new state before it creates the component. TestBed.tick() redraws; advancing the
 * timers lets delayed changes go out.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { setDefaultTimeZone } from '../../base/time/date-settings';
import { DhwStateService } from '../../core/hot-water/dhw-state.service';
import { DhwState, DhwUiState } from '../../core/hot-water/hot-water';
import { DhwRelayPanelComponent } from './dhw-relay-panel.component';

/**
 * Half an hour after the time that open sets, hence "30M 00s" in the table.
 */
const NEXT = '2025-03-15T21:00:00Z';
const state$ = new BehaviorSubject<DhwState | undefined>(undefined);
const dhw = {
  dhwState$: state$,
  isLoading$: of(false),
  // Neither answers nor fails, so states come from state$ alone and the panel does not count as
  // unreachable.
  loadDhwState: () => NEVER,
  setOff: vi.fn(),
  resumeSchedule: vi.fn(),
  activateBoost: vi.fn(),
};

function open(state: DhwState): ComponentFixture<DhwRelayPanelComponent> {
  // Comes before the component is created, so that its countdown and delays run on the fake clock
  // from the start.
  vi.useFakeTimers({ now: new Date('2025-03-15T20:30:00Z') });
  setDefaultTimeZone('Europe/Berlin');
  dhw.setOff.mockClear();
  dhw.resumeSchedule.mockClear();
  state$.next(state);
  TestBed.configureTestingModule({
    providers: [provideCoreStoreForTests(), { provide: DhwStateService, useValue: dhw }],
  });
  const fixture = TestBed.createComponent(DhwRelayPanelComponent);
  document.body.append(fixture.nativeElement as HTMLElement);
  TestBed.tick();
  vi.advanceTimersByTime(0);
  TestBed.tick();
  return fixture;
}

const find = (selector: string): HTMLElement | null => document.querySelector(selector);
const text = (selector: string): string | undefined => find(selector)?.textContent.replace(/\s+/g, ' ').trim();
const radio = (name: string): HTMLInputElement =>
  find(`label:has([aria-label="${name}"])`)!.previousElementSibling as HTMLInputElement;

it.each<[DhwUiState, string | undefined, string, string | RegExp, string | undefined]>([
  ['OFF', undefined, 'Off', 'Until you resume schedule', 'Boost Hot Water'],
  ['OFF', NEXT, 'Off', /^Until .*30M 00s$/, 'Boost Hot Water'],
  ['SCHEDULE_ON', NEXT, 'On', /^Next change: at \d\d:00$/, 'Boost Hot Water'],
  ['AWAY_OFF', undefined, 'OffNobody is at home', '', 'Boost Hot Water'],
  ['BOOST', NEXT, 'Boost', /^Until .*30M 00s$/, 'Resume Schedule'],
  ['HOLIDAY_MODE_ON', NEXT, 'On', /^Until .*March 15, 2025$/, 'Modify Holiday Mode settings'],
  ['MANUAL_ON', undefined, '', '', undefined],
])('%s until %s: "%s", "%s", and the button "%s"', (uiState, nextStateChange, heading, next, button) => {
  open({ uiState, nextStateChange });
  expect(text('[panelState]')).toBe(heading);
  // An expected string need only be contained, and '' is contained in every text, so the empty
  // case needs a pattern.
  expect(text('app-dhw-next-change')).toMatch(next === '' ? /^$/ : next);
  expect(text('app-dhw-action-button button')).toBe(button);
});

it('sends the last position of the switch, also when the panel closes right after it', () => {
  const fixture = open({ uiState: 'SCHEDULE_ON' });
  radio('Off').click();
  radio('Follow the schedule').click();
  // Changes wait 300 ms, and the second tap has replaced the first by then: only the schedule is
  // sent.
  vi.advanceTimersByTime(300);
  expect([dhw.setOff.mock.calls.length, dhw.resumeSchedule.mock.calls.length]).toEqual([0, 1]);

  radio('Off').click();
  // The clock stands still here, so it is the closing that sends the waiting change.
  fixture.destroy();
  expect(dhw.setOff).toHaveBeenCalledTimes(1);
});

it('agrees with its switch before the home has answered', () => {
  open({ uiState: 'SCHEDULE_ON', nextStateChange: NEXT });
  const shown = () => {
    TestBed.tick();
    return [text('[panelState]'), text('app-dhw-next-change')];
  };
  radio('Off').click();
  expect(shown()).toEqual(['Off', 'Until you resume schedule']);
  vi.advanceTimersByTime(300);
  radio('Follow the schedule').click();
  // The schedule after a pending OFF becomes SCHEDULE_OFF without a next change, as only the home
  // knows what the schedule does now.
  expect(shown()).toEqual(['Off', '']);
});

it('takes a second tap on "Boost Hot Water" neither for another boost nor for its end', () => {
  open({ uiState: 'SCHEDULE_ON' });
  const button = () => {
    TestBed.tick();
    return find('app-dhw-action-button button') as HTMLButtonElement;
  };
  button().click();
  expect(button().disabled).toBe(true);
  state$.next({ uiState: 'BOOST', nextStateChange: NEXT });
  // The same button now ends the boost, so it stays disabled for a while to catch a double tap.
  expect([button().textContent.trim(), button().disabled]).toEqual(['Resume Schedule', true]);
  vi.advanceTimersByTime(700);
  expect(button().disabled).toBe(false);
});

it('puts the switch back when the change is refused before the next redraw', () => {
  open({ uiState: 'SCHEDULE_ON' });
  // Answers within the call with an equal state in a new object, so the switch has to go back
  // without a tick in between.
  dhw.setOff.mockImplementationOnce(() => state$.next({ uiState: 'SCHEDULE_ON' }));
  radio('Off').click();
  TestBed.tick();
  expect(radio('Off').checked).toBe(true);
  vi.advanceTimersByTime(300);
  TestBed.tick();
  expect(radio('Follow the schedule').checked).toBe(true);
});
