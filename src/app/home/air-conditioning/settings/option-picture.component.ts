/*
 * Picks one picture for an option by the first field that is filled: vertical swing, horizontal
 * swing, fan level, then icon. A fan level gets bars only if there are enough numbered levels.
 * Otherwise it falls through to the symbol, which is the fan unless the option names an icon.
 */
import { Component, computed, input } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { FanLevelsComponent, numberOfFanLevels } from './fan-levels.component';
import { HorizontalSwingComponent } from './horizontal-swing.component';
import { ScrollableSelectorOption } from './scrollable-selector-option';
import { VerticalSwingComponent } from './vertical-swing.component';

/** The picture of a setting, on its button and in the strip. */
@Component({
  selector: 'app-option-picture',
  imports: [FanLevelsComponent, HorizontalSwingComponent, SvgSymbolDirective, VerticalSwingComponent],
  template: `
    @if (option().verticalSwing; as state) {
      <app-vertical-swing [currentSwingState]="state" />
    } @else if (option().horizontalSwing; as state) {
      <app-horizontal-swing [currentSwingState]="state" />
    } @else if (option().fanLevel && hasBars()) {
      <app-fan-levels [availableFanLevels]="availableFanLevels()" [currentFanLevel]="option().fanLevel" />
    } @else {
      <svg [appSvgSymbol]="option().icon ?? 'air-conditioning-v3p-fan'"></svg>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 24px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class OptionPictureComponent {
  readonly option = input.required<ScrollableSelectorOption>();
  /**
   * If this is left out, numberOfFanLevels answers 3 and the bars are drawn. A list with only
   * LEVEL1 and LEVEL2 leads to the fan symbol instead.
   */
  readonly availableFanLevels = input<readonly string[]>();
  /** Fewer levels are too few for bars. */
  protected readonly hasBars = computed(() => numberOfFanLevels(this.availableFanLevels()) >= 3);
}
