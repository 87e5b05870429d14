/*
 * Draws a catalogue system either as a compact row or as a large card that also lists its other
 * model names. Both use the schematic thumbnail, and both name a substitute picture twice: as the
 * source when there is no address, and for the fallback directive.
 */
import { Component, input } from '@angular/core';
import { FallbackImageDirective, NO_IMAGE } from '../../../ui-kit/media/fallback-image.directive';
import { CatalogueSystem } from '../data/catalogue-system';

/**
 * No list of manufacturers gives "My boiler", but an empty list or a first entry without a name
 * gives an empty text. Of several manufacturers only the first is shown.
 */
const manufacturerOf = ({ manufacturers }: CatalogueSystem): string =>
  manufacturers ? (manufacturers[0]?.name ?? '') : $localize`My boiler`;

/** A system as a row, among the selected devices. */
@Component({
  selector: 'app-system-info',
  imports: [FallbackImageDirective],
  template: `
    <img alt="" [src]="system().thumbnail?.schematic?.url ?? noImage" [appFallbackImage]="noImage" />
    <div>
      <div class="manufacturer">{{ manufacturerOf(system()) }}</div>
      <div class="model">{{ system().modelName }}</div>
    </div>
  `,
  styleUrl: './system-cards.css',
  host: { class: 'is-row' },
})
export class SystemInfoComponent {
  readonly system = input.required<CatalogueSystem>();

  protected readonly noImage = NO_IMAGE;
  /**
   * A template reaches only members of its class, so the function of the module is made one.
   */
  protected readonly manufacturerOf = manufacturerOf;
}

/** A system in large, so that the user can compare it with the one on their wall. */
@Component({
  selector: 'app-hvac-system',
  imports: [FallbackImageDirective],
  template: `
    @if (system(); as system) {
      <div class="card">
        <img
          alt=""
          [src]="system.thumbnail?.schematic?.url ?? defaultBoilerImageUrl()"
          [appFallbackImage]="defaultBoilerImageUrl()"
        />
        <div class="manufacturer">{{ manufacturerOf(system) }}</div>
        <div class="model">{{ system.modelName }}</div>
        @if (system.verboseNames?.length) {
          <div class="other-names" role="heading" aria-level="3" i18n>Other model names</div>
          <ul>
            @for (name of system.verboseNames; track $index) {
              <li>{{ name }}</li>
            }
          </ul>
        }
      </div>
    }
  `,
  styleUrl: './system-cards.css',
})
export class HvacSystemComponent {
  /**
   * While this is null or absent, no card is drawn, so a parent can bind a pick that has not been
   * made yet.
   */
  readonly system = input<CatalogueSystem | null>();
  readonly defaultBoilerImageUrl = input(NO_IMAGE);

  protected readonly manufacturerOf = manufacturerOf;
}
