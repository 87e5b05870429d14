/*
 * Pictures the known parts of the home's heating and names its boiler, with an edit button, once a
 * manufacturer is known. The facts come from `HeatingSystemService` as signals and the boiler's
 * details from the parent as an input. `pictures` is computed from both, so the row follows
 * whichever arrives later.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BoilerData } from '../../core/care/care';
import { HeatingSystemService } from '../../core/care/heating-system.service';
import { injectOpenBoilerFlow } from '../../installation/instructions';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import { disableInitialAnimation } from '../../ui-kit/floating/disable-initial-animation';
import { FallbackImageDirective } from '../../ui-kit/media/fallback-image.directive';

/**
 * The template tracks pictures by `alt`, so drawings that are shown together need different texts.
 */
const drawing = (name: string, alt: string) => ({ src: `assets/images/tendra/heating-system/header-${name}.svg`, alt });

const RADIATOR = drawing('radiator', $localize`Radiator`);
const BOILER = drawing('generic-boiler', $localize`Boiler`);
const UNDERFLOOR_HEATING = drawing('underfloor-heating', $localize`Underfloor Heating`);
const HEATED_HOME = drawing('heated-home', $localize`Heated Home`);

/** The parts that the home's heating is known to have, and the name of its boiler. */
@Component({
  selector: 'app-heating-system',
  imports: [AnimateDirective, FallbackImageDirective],
  template: `
    <div class="pictures">
      @for (picture of pictures(); track picture.alt) {
        <img
          [class.in-rings]="picture.fallback"
          [style.background-image]="picture.fallback && rings"
          [src]="picture.src"
          [alt]="picture.alt"
          [appFallbackImage]="picture.fallback ?? picture.src"
        />
      }
    </div>
    @if (hasBoiler() && boilerData()?.manufacturer && boilerData(); as boiler) {
      <div appAnimate="smoothVerticalEnterAndLeave" [appAnimateDisabled]="isFirst()">
        <h2>{{ boiler.manufacturer }}</h2>
        <p>{{ boiler.shortModelName || boiler.modelName }}</p>
        <button type="button" i18n (click)="openFlow('editBoilerDetails')">Edit</button>
      </div>
    } @else {
      <h2 i18n>Your Heating System</h2>
    }
  `,
  styleUrl: './heating-system.component.css',
})
export class HeatingSystemComponent {
  private readonly facts = inject(HeatingSystemService);
  /**
   * Like the signals below, this is undefined until the service answers. That counts as no, so a
   * part appears only once it is known.
   */
  private readonly hasQnl = toSignal(this.facts.hasQnl$);
  private readonly hasUnderfloorHeating = toSignal(this.facts.hasUnderfloorHeating$);
  private readonly isGeneric = toSignal(this.facts.showGenericHeatingImage$);

  /**
   * Null or undefined leaves out the boiler's picture and puts the general heading in place of its
   * name.
   */
  readonly boilerData = input<BoilerData | null>();

  protected readonly hasBoiler = toSignal(this.facts.hasBoiler$);
  /** The catalogue's pictures come without the rings that our drawings have. */
  protected readonly rings = `url(${drawing('rings', '').src})`;
  protected readonly isFirst = disableInitialAnimation();
  protected readonly openFlow = injectOpenBoilerFlow('repairServices');
  /**
   * Only the boiler has a `fallback`, which also makes the template draw the rings behind it. The
   * other pictures name their own source as the fallback.
   */
  protected readonly pictures = computed((): { src: string; alt: string; fallback?: string }[] => {
    // The general picture stands alone and takes precedence over any known parts.
    if (this.isGeneric()) return [HEATED_HOME];
    // Both are needed: details without a confirmed boiler, or a boiler without details, add no
    // picture. The `||` below also lets an empty thumbnail address give way to the drawing.
    const boiler = this.hasBoiler() && this.boilerData();
    const parts = [
      ...(this.hasQnl() ? [RADIATOR] : []),
      ...(boiler ? [{ ...BOILER, src: boiler.thumbnailUrl || BOILER.src, fallback: BOILER.src }] : []),
    ];
    // Keeps the boiler in the middle or in front. With all three parts the order is radiator,
    // boiler, underfloor heating; without underfloor heating it is boiler, radiator. `reverse`
    // changes the array in place, which is harmless as `parts` is built anew on each run.
    return this.hasUnderfloorHeating() ? [...parts, UNDERFLOOR_HEATING] : parts.reverse();
  });
}
