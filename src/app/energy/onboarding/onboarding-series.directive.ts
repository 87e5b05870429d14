import { Directive, ElementRef, WritableSignal, afterNextRender, inject, output } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { Step } from '../../ui-kit/pages/step-series.component';

/** The pictures of a series are numbered as its steps. */
export const withPictures = (name: string, texts: readonly Pick<Step, 'heading' | 'text'>[]): Step[] =>
  texts.map((step, index) => ({
    ...step,
    image: `assets/images/valtry/${name}_${index}.svg`,
    imageAlt: $localize`Onboarding`,
    imageClass: `onboarding-image-${index}`,
  }));

/** What both series do: they take the focus, count their steps and close once. */
@Directive({
  host: { tabindex: '-1', '(keydown.escape)': '$event.stopPropagation(); close("close")' },
})
export abstract class OnboardingSeriesDirective {
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- "close" is the name of a native event
  readonly onClose = output();

  protected abstract readonly steps: readonly Step[];
  protected abstract readonly step: WritableSignal<number>;
  protected abstract readonly events: { step: string; dismiss: string; dismissAction: string };
  private readonly analytics = analyticsScope('valtry');
  private isClosed = false;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => element.focus({ preventScroll: true }));
  }

  protected next(): void {
    this.step.update((step) => step + 1);
    this.analytics.shown(String(this.step()), { event_label: this.events.step });
  }

  protected close(reason: 'close' | 'gotIt'): void {
    if (this.isClosed) return;
    this.isClosed = true;
    this.analytics.track(this.events.dismissAction, reason, { event_label: this.events.dismiss });
    this.onClose.emit();
  }
}
