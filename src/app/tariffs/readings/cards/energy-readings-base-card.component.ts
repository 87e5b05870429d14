/*
 * Gives each card its title and an explanation that can be opened, with wording that depends on
 * the metering point and on the country of the home. The point comes in as an input, the home from
 * the shared facade, and whether the sheet is open is kept here, separately for each card.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../../core/home/home.facade';
import { IconButtonComponent } from '../../../ui-kit/buttons/icon-button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { BottomOverlayComponent } from '../../../ui-kit/panel/bottom-overlay.component';
import { MeteringPoint } from '../data/energy-readings';

/** The frame of every card: what the metering point measures, its identifier, and the sheet that explains it. */
@Component({
  selector: 'app-energy-readings-base-card',
  imports: [BottomOverlayComponent, CardComponent, CardTitleComponent, IconButtonComponent, SvgSymbolDirective],
  templateUrl: './energy-readings-base-card.component.html',
  styleUrl: './energy-readings-base-card.component.css',
})
export class EnergyReadingsBaseCardComponent {
  /**
   * Has no value until the facade emits, so `isGerman` is false at first and also when the home
   * has no address.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);

  /** A card that speaks of the whole home has none. */
  readonly meteringPointDetails = input<Pick<MeteringPoint, 'designation' | 'feedIn' | 'fixedPrice'>>();

  protected readonly isInfoOpen = signal(false);
  protected readonly isGerman = computed(() => this.home()?.address?.country === 'DEU');
  /**
   * Without a metering point the title falls back to that of consumption.
   */
  protected readonly title = computed(() =>
    this.meteringPointDetails()?.feedIn ? $localize`Feed-in` : $localize`Grid Consumption`,
  );
}
