/*
 * Borrows a map from the map service for as long as the component lives, and hands it to the
 * parent through `ready`. Loading starts after the first render, when the ground element exists. A
 * failure swaps the map for a message with a retry button, which runs the same `load` again.
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';
import { MapService } from './map.service';
import { DEFAULT_CENTER } from './positions';

/** A map is used again, so everything that a screen may change is set anew. */
const OPTIONS: google.maps.MapOptions = {
  center: DEFAULT_CENTER,
  zoom: 15,
  minZoom: 10,
  maxZoom: 18,
  streetViewControl: false,
  clickableIcons: false,
  disableDefaultUI: false,
};

/** The ground of every map, with what shows while it loads and when it does not. */
@Component({
  selector: 'app-map-canvas',
  imports: [ButtonComponent, LoadingSpinnerComponent],
  template: `
    <div #ground class="ground" role="application" i18n-aria-label aria-label="Map" [hidden]="hasFailed()"></div>
    @if (hasFailed()) {
      <div class="state" role="status">
        <p i18n>The map could not be loaded.</p>
        <button type="button" kivoButton="secondary" i18n (click)="load()">Try again</button>
      </div>
    } @else if (isLoading()) {
      <div class="state"><app-loading-spinner /></div>
    }
  `,
  styles: `
    :host {
      position: relative;
      isolation: isolate;
      display: block;
      height: 100%;
      overflow: hidden;
      border-radius: inherit;
      background: var(--color-background-tertiary-lvl-0);
    }
    .ground,
    .state {
      position: absolute;
      inset: 0;
    }
    .state {
      display: grid;
      gap: 12px;
      place-content: center;
      justify-items: center;
      padding: 16px;
      color: var(--color-text-secondary);
      text-align: center;
    }
  `,
})
export class MapCanvasComponent {
  /**
   * Laid over the defaults, so a value given here wins. They are read when `load` runs; later
   * changes do not reach the map.
   */
  readonly options = input<google.maps.MapOptions>();
  readonly ready = output<google.maps.Map>();

  private readonly maps = inject(MapService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * The element is hidden on failure rather than removed, so a retry finds it still in place.
   */
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);

  constructor() {
    afterNextRender(() => this.load());
  }

  protected load(): void {
    // Only success clears `isLoading`, so resetting the failure brings the spinner back during a
    // retry.
    this.hasFailed.set(false);
    // Destroying the component unsubscribes, which takes the map out of the page and returns it
    // for reuse. A failed attempt has already ended with its error, so a retry does not leave two
    // subscriptions running.
    this.maps
      .show(this.ground().nativeElement, { ...OPTIONS, ...this.options() })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (map) => {
          this.isLoading.set(false);
          this.ready.emit(map);
        },
        error: () => this.hasFailed.set(true),
      });
  }
}
