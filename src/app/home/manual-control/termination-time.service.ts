import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  delay,
  filter,
  map,
  merge,
  of,
  shareReplay,
  startWith,
  switchMap,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { isNumber } from '../../base/values';
import { Room } from '../../core/rooms/room';
import { OverlayTermination, TerminationType } from '../../core/zones/zone';
import { DurationI18nString, toDurationI18nString } from './duration-text';

export interface TerminationCountdown {
  type?: TerminationType | 'OPEN_WINDOW';
  /** Seconds that remain; not a number when nobody knows. */
  duration: number;
  expiry?: Date | string;
  durationAsI18nString?: DurationI18nString;
}

export interface TerminationServiceInput {
  type?: TerminationCountdown['type'];
  remainingTimeInSeconds?: number;
  expiry?: Date | string;
  /** When the room state was loaded. */
  resolvedTimestamp: Date;
}

/** An open window takes precedence over manual control. */
export function countdownInput({
  openWindow,
  overlay,
  nextTimeBlock,
  roomResolvedTimestamp: resolvedTimestamp,
}: Room): TerminationServiceInput {
  if (openWindow) {
    const { remainingTimeInSeconds, expiry } = openWindow;
    return { type: 'OPEN_WINDOW', remainingTimeInSeconds, expiry, resolvedTimestamp };
  }
  if (!overlay) return { resolvedTimestamp };
  const { typeSkillBasedApp: type, remainingTimeInSeconds, projectedExpiry } = overlay.termination;
  if (type === 'TIMER')
    return { type, remainingTimeInSeconds, expiry: projectedExpiry ?? undefined, resolvedTimestamp };
  if (type === 'NEXT_TIME_BLOCK')
    return { type, remainingTimeInSeconds, expiry: nextTimeBlock?.start, resolvedTimestamp };
  return { type, resolvedTimestamp };
}

/** What a room is told when the user has chosen how long manual control lasts. An open window offers no choice. */
export function chosenTermination({ type, duration }: TerminationCountdown): OverlayTermination {
  return {
    typeSkillBasedApp: type as TerminationType,
    ...(type === 'TIMER' && { durationInSeconds: duration }),
  };
}

/** The countdown of an open control panel. Each panel provides its own. */
@Injectable()
export class TerminationTimeService {
  private readonly pushed = new BehaviorSubject<TerminationCountdown | undefined>(undefined);
  private readonly expired = new Subject<void>();
  private isPaused = false;

  readonly termination$: Observable<TerminationCountdown> = this.pushed.pipe(
    filter((countdown) => !!countdown),
    switchMap((countdown) => this.countDown(countdown)),
    map((countdown) => ({ ...countdown, durationAsI18nString: toDurationI18nString(countdown.duration) })),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  init({ type, remainingTimeInSeconds, expiry, resolvedTimestamp }: TerminationServiceInput): void {
    const elapsed = Math.floor((Date.now() - resolvedTimestamp.getTime()) / 1000);
    const duration = isNumber(remainingTimeInSeconds) ? Math.max(0, remainingTimeInSeconds - elapsed) : NaN;
    this.isPaused = false;
    this.pushed.next({ type, duration, expiry });
  }

  /** What is pushed from now on stands still, until the next `init`. */
  pause(): void {
    this.isPaused = true;
  }

  updateTermination(countdown: TerminationCountdown): void {
    this.pushed.next(countdown);
  }

  getCurrentTermination(): TerminationCountdown | undefined {
    return this.pushed.value;
  }

  getOnTimeExpired(): Observable<void> {
    return this.expired.asObservable();
  }

  private countDown(countdown: TerminationCountdown): Observable<TerminationCountdown> {
    const { type, duration } = countdown;
    if (this.isPaused || type === 'MANUAL' || type === 'KIVO_MODE' || !isNumber(duration)) return of(countdown);
    const start = Date.now();
    // The first value comes at once, or what shows it would be empty until the next redraw.
    const ticks = timer(1000, 1000).pipe(
      startWith(0),
      map(() => Math.max(0, duration - Math.round((Date.now() - start) / 1000))),
      takeWhile((remaining) => remaining > 0, true),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    const end = ticks.pipe(
      filter((remaining) => remaining === 0),
      delay(1000),
      tap(() => this.expired.next()),
      switchMap(() => []),
    );
    return merge(ticks.pipe(map((remaining) => ({ ...countdown, duration: remaining }))), end);
  }
}
