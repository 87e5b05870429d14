import { Component, DestroyRef, inject, input, model } from '@angular/core';
import { Geolocation } from '../../core/home/home';
import { MapCanvasComponent } from '../map/map-canvas.component';
import { toLatLng } from '../map/positions';
import { MAX_RADIUS, MIN_RADIUS, limitRadius, radiusText } from './radius';

const COLOR = '#566C78';
const PADDING_PX = 16;
/** The map may hand a position back with other last digits. */
const SAME_DEGREES = 1e-7;

/** A map with the circle around the home, whose edge can be dragged. */
@Component({
  selector: 'app-home-area-selector',
  imports: [MapCanvasComponent],
  // The handles of the map's circle are out of reach for keyboards and screen readers, so a slider stands in for them.
  template: `
    <input
      #slider
      class="cdk-visually-hidden"
      type="range"
      step="10"
      i18n-aria-label
      aria-label="Radius of the home area"
      [min]="limits.min"
      [max]="limits.max"
      [value]="awayRadiusInMeters()"
      [attr.aria-valuetext]="radiusText(awayRadiusInMeters())"
      (input)="setRadius(slider.valueAsNumber)"
    />
    <app-map-canvas (ready)="drawCircle($event)" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    app-map-canvas {
      position: absolute;
      inset: 0;
    }
    input:focus-visible + app-map-canvas::after {
      content: '';
      position: absolute;
      inset: 0;
      border: 2px solid var(--color-focus);
      border-radius: inherit;
      pointer-events: none;
    }
  `,
})
export class HomeAreaSelectorComponent {
  readonly geolocation = input.required<Geolocation>();
  /** The radius on the map, not rounded. */
  readonly awayRadiusInMeters = model.required<number>();

  protected readonly limits = { min: MIN_RADIUS, max: MAX_RADIUS };
  protected readonly radiusText = radiusText;
  private readonly destroyRef = inject(DestroyRef);
  private circle?: google.maps.Circle;

  protected setRadius(meters: number): void {
    this.awayRadiusInMeters.set(meters);
    this.circle?.setRadius(meters);
  }

  protected drawCircle(map: google.maps.Map): void {
    const center = toLatLng(this.geolocation());
    const options: google.maps.CircleOptions & { suppressUndo: boolean } = {
      map,
      center,
      radius: this.awayRadiusInMeters(),
      editable: true,
      draggable: false,
      clickable: false,
      suppressUndo: true,
      strokeColor: COLOR,
      strokeWeight: 3,
      strokeOpacity: 0.8,
      fillColor: COLOR,
      fillOpacity: 0.18,
    };
    const circle = (this.circle = new google.maps.Circle(options));
    const fit = () => map.fitBounds(circle.getBounds()!, PADDING_PX);
    fit();

    const listeners = [
      circle.addListener('center_changed', () => {
        const { lat, lng } = circle.getCenter()!.toJSON();
        if (Math.hypot(lat - center.lat, lng - center.lng) > SAME_DEGREES) circle.setCenter(center);
      }),
      circle.addListener('radius_changed', () => {
        const radius = circle.getRadius();
        // The correction raises this event again.
        if (radius !== limitRadius(radius)) return circle.setRadius(limitRadius(radius));
        this.awayRadiusInMeters.set(radius);
        fit();
      }),
    ];
    this.destroyRef.onDestroy(() => {
      for (const listener of listeners) listener.remove();
      circle.setMap(null);
    });
  }
}
