/*
 * Translates between slider positions and the choices that `timeChoices` builds. The inputs give
 * the list and the current position; a drag or a key sets `index` at once and emits the choice,
 * which the owner can feed back through the inputs. Each change lies between `interacting` true
 * and false, so a drag has to call `press`, `choose` and `release` in that order.
 */
import { Component, DestroyRef, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ScrollPastDirective } from '../../ui-kit/behaviours/scroll-past.directive';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { toDurationI18nString } from './duration-text';
import { nearestChoice, timeChoices } from './time-scale';

const MARKS_SHOWN_MS = 2000;

interface Mark {
  symbol: SymbolName;
  left: string;
}

/** How long manual control lasts: minutes, the next block of the schedule, or until it is stopped. */
@Component({
  selector: 'app-termination-time-slider',
  imports: [ScrollPastDirective, SvgSymbolDirective],
  templateUrl: './termination-time-slider.component.html',
  styleUrl: './termination-time-slider.component.css',
})
export class TerminationTimeSliderComponent {
  readonly isInfinite = input(false);
  readonly isInteractive = input(true);
  /** Seconds. */
  readonly remainingTime = input<number>();
  readonly nextTimeBlock = input<Date | string>();
  readonly hasInfinityOption = input(true);

  readonly interacting = output<boolean>();
  readonly terminationTime = output<number>();
  readonly terminationInfinite = output();
  readonly terminationNextTimeBlock = output<number>();

  protected readonly isWebView = inject(WebViewService).isWebView;
  protected readonly isDragging = signal(false);
  private readonly isInitialLoad = signal(true);
  protected readonly areMarksShown = computed(() => this.isDragging() || this.isInitialLoad());

  private readonly choices = computed(() => timeChoices(this.secondsToNextBlock(), this.hasInfinityOption()));
  /**
   * The slider counts positions, not seconds, so a step of five minutes is as wide as a step of an
   * hour.
   */
  protected readonly maxSliderValue = computed(() => this.choices().length - 1);
  /**
   * `timeChoices` puts the endless choice last, hence the highest position. A missing time counts
   * as 0 and gives the first one.
   */
  private readonly indexOfCurrent = computed(() =>
    this.isInfinite() ? this.maxSliderValue() : nearestChoice(this.choices(), this.remainingTime() ?? 0),
  );
  /**
   * Can be set, so that the thumb moves before the owner answers. It is replaced when the position
   * from the inputs changes.
   */
  protected readonly index = linkedSignal(() => this.indexOfCurrent());
  protected readonly share = computed(() => this.index() / this.maxSliderValue());
  protected readonly valueText = computed(() => {
    const choice = this.choices()[this.index()];
    return choice.type === 'MANUAL'
      ? $localize`Until you resume schedule`
      : toDurationI18nString(choice.seconds).ariaVersion;
  });

  protected readonly marks = computed((): Mark[] =>
    this.choices().flatMap(({ type }, index) => {
      if (type === 'TIMER') return [];
      // Halfway, a `t` of 0.5 gives 50% less 10px; at the end it is 100% less 20px.
      const t = index / this.maxSliderValue();
      // In line with the thumb, whose way is shorter than the slider.
      const left = `calc(${(t * 100).toFixed(2)}% - ${(20 * t).toFixed(2)}px)`;
      return [{ symbol: type === 'MANUAL' ? 'infinity-small' : 'next-time-block', left }];
    }),
  );

  constructor() {
    const end = setTimeout(() => this.isInitialLoad.set(false), MARKS_SHOWN_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(end));
  }

  protected press(): void {
    if (this.isDragging()) return;
    this.isDragging.set(true);
    this.interacting.emit(true);
  }

  protected release(): void {
    // Does nothing without a press before it, so each false has its true.
    if (!this.isDragging()) return;
    this.isDragging.set(false);
    this.interacting.emit(false);
  }

  protected choose(index: number): void {
    // Without a drag the change came from a key. It gets a press and a release of its own, so that
    // the owner pauses before the choice arrives and saves after it.
    const isKey = !this.isDragging();
    if (isKey) this.press();
    this.index.set(index);
    const choice = this.choices()[index];
    // The seconds to the block are worked out anew, because those in the list date from when it
    // was built.
    if (choice.type === 'MANUAL') this.terminationInfinite.emit();
    else if (choice.type === 'TIMER') this.terminationTime.emit(choice.seconds);
    else this.terminationNextTimeBlock.emit(this.secondsToNextBlock() ?? 0);
    if (isKey) this.release();
  }

  private secondsToNextBlock(): number | undefined {
    const start = this.nextTimeBlock();
    // A start 90 minutes ahead gives 5400, one in the past 0.
    return !start ? undefined : Math.max(0, Math.round((new Date(start).getTime() - Date.now()) / 1000));
  }
}
