/*
 * Draws the symbol that belongs to a mode and colours it through a class on the host: heating for
 * HEAT, cooling for the other modes, or none when neutral colours are asked for.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';
import { AcMode } from '../../core/zones/zone';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import type { SymbolName } from '../../ui-kit/icons/symbol-names';

/**
 * Typed over all of AcMode, so a new mode does not compile until it has a symbol.
 */
const SYMBOLS: Record<AcMode, SymbolName> = {
  AUTO: 'air-conditioning-tavra-auto',
  HEAT: 'air-conditioning-tavra-heat',
  COOL: 'air-conditioning-tavra-cool',
  DRY: 'air-conditioning-tavra-dry',
  FAN: 'air-conditioning-tavra-fan-speed',
};

/** The symbol of a mode of air conditioning. */
@Component({
  selector: 'app-schedule-frim-mode-icon',
  imports: [SvgSymbolDirective],
  template: `
    @if (symbol(); as symbol) {
      <svg [appSvgSymbol]="symbol" [appSvgSize]="size() + 'px'" aria-hidden="true"></svg>
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    :host(.heating) {
      color: var(--color-schedule-heating-main-text);
    }
    :host(.cooling) {
      color: var(--color-schedule-cooling-text);
    }
  `,
  host: { '[class]': "neutralColours() ? '' : type() === 'HEAT' ? 'heating' : 'cooling'" },
})
export class ScheduleFrimModeIconComponent {
  /**
   * Must be bound, but may be undefined for a block without a mode.
   */
  readonly type = input.required<AcMode | undefined>();
  readonly neutralColours = input(false, { transform: booleanAttribute });
  /**
   * Pixels; the template appends the unit.
   */
  readonly size = input(14);

  protected readonly symbol = computed(() => {
    const mode = this.type();
    // Without a mode this is undefined, and the template draws no svg.
    return mode && SYMBOLS[mode];
  });
}
