import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Component, DestroyRef, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { TemperatureBoundaries } from '../temperature-input.service';
import { SliderCore } from './slider-core';
import { SliderScale, linearSliderScale } from './slider-scale';

/** The slider for all but heating in Celsius. As a switcher it has two positions, on above and off below. */
@Component({
  selector: 'app-temperature-slider-v2',
  imports: [SvgSymbolDirective],
  templateUrl: './slider.html',
  styleUrls: ['./slider.css', './switcher.css'],
  host: { '[class.is-switcher]': 'asSwitcher()', '[class.is-unset]': 'isInUnsetState()' },
})
export class TemperatureSliderV2Component extends SliderCore {
  /** Set while nothing has been chosen. */
  readonly isInUnsetState = input(false);
  readonly isHotWater = input(false);

  protected readonly text = computed(() => {
    if (this.isOff() && (this.asSwitcher() || this.isHotWater())) return $localize`:Hot water|:Off`;
    return this.asSwitcher() ? $localize`:Hot water|:On` : this.valueText();
  });

  constructor() {
    super();
    if (this.ignoresNativeChanges) this.announceValues(inject(LiveAnnouncer));
  }

  protected override createScale(boundaries: TemperatureBoundaries): SliderScale {
    return linearSliderScale(boundaries);
  }

  /** The screen reader of Android's web view says nothing by itself while a slider moves. */
  private announceValues(announcer: LiveAnnouncer): void {
    this.temperature.moved$.pipe(takeUntilDestroyed()).subscribe(() => void announcer.announce(this.text()));
    inject(DestroyRef).onDestroy(() => announcer.clear());
  }
}
