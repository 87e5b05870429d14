import { Component, booleanAttribute, input } from '@angular/core';
import { BoilerData } from '../../../core/care/care';
import { FallbackImageDirective, NO_IMAGE } from '../../../ui-kit/media/fallback-image.directive';

/** One boiler: its picture, manufacturer and model. */
@Component({
  selector: 'app-boiler',
  imports: [FallbackImageDirective],
  template: `
    @if (boilerData(); as boiler) {
      <div class="card" [class.is-small]="small()">
        <img
          i18n-alt
          alt="Boiler"
          [class.is-animated]="animateBoiler()"
          [src]="boiler.thumbnailUrl || defaultBoilerImageUrl()"
          [appFallbackImage]="defaultBoilerImageUrl()"
        />
        @if (!hideDetails()) {
          <div>
            <p class="manufacturer">{{ boiler.manufacturer }}</p>
            @if ((!showFullName() && boiler.shortModelName) || boiler.modelName; as model) {
              <p class="model">{{ model }}</p>
            } @else {
              <p class="model" i18n>My boiler</p>
            }
          </div>
        }
      </div>
    }
  `,
  styleUrl: './boiler.component.css',
})
export class BoilerComponent {
  readonly boilerData = input<BoilerData | null>();
  readonly defaultBoilerImageUrl = input(NO_IMAGE);
  readonly hideDetails = input(false, { transform: booleanAttribute });
  readonly showFullName = input(false, { transform: booleanAttribute });
  readonly small = input(false, { transform: booleanAttribute });
  readonly animateBoiler = input(false, { transform: booleanAttribute });
}
