/*
 * Draws a draggable pin on a map and reports where the user puts it. Dragging and arrow keys both
 * end in `onMoved`, whereas `show` places the pin without reporting, so a caller can feed a
 * reported position back without a loop.
 */
import { Geolocation } from '../../core/home/home';
import { movedByPixels, toGeolocation, toLatLng } from './positions';

const STEP_PX = 8;
const ARROWS: Record<string, [x: number, y: number] | undefined> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/** The pin of the home. While it can be dragged, the arrow keys move it too. */
export class HomeMarker {
  private readonly marker: google.maps.marker.AdvancedMarkerElement;

  constructor(
    private readonly map: google.maps.Map,
    private readonly onMoved: (position: Geolocation) => void,
  ) {
    const picture = Object.assign(new Image(44, 52), { src: 'assets/images/settings/map-marker.svg', alt: '' });
    // Keeps the browser from dragging the image itself instead of the marker.
    picture.draggable = false;
    picture.style.display = 'block';
    this.marker = new google.maps.marker.AdvancedMarkerElement({ title: $localize`Your home` });
    this.marker.append(picture);
    this.marker.addEventListener('gmp-dragend', () => onMoved(this.position));
    this.marker.addEventListener('keydown', (event) => this.moveByKey(event));
  }

  show(position: Geolocation | undefined, isDraggable: boolean): void {
    this.marker.position = position && toLatLng(position);
    // Without a position the pin is taken off the map but kept for the next `show`.
    this.marker.map = position ? this.map : null;
    this.marker.gmpDraggable = this.marker.gmpClickable = isDraggable;
  }

  remove(): void {
    this.marker.map = null;
  }

  private get position(): Geolocation {
    return toGeolocation(this.marker.position!);
  }

  private moveByKey(event: KeyboardEvent): void {
    // Other keys give an empty array, so both steps are undefined and the event passes on
    // untouched.
    const [x, y] = ARROWS[event.key] ?? [];
    if (x === undefined || y === undefined || !this.marker.gmpDraggable) return;
    // Otherwise the map would move as well.
    event.preventDefault();
    event.stopPropagation();
    // At zoom 15 a pixel is 360 / (256 * 32768), about 0.0000429 degrees, so ArrowRight adds about
    // 0.00034 to the longitude.
    const moved = movedByPixels(this.position, x * STEP_PX, y * STEP_PX, this.map.getZoom() ?? 15);
    this.marker.position = toLatLng(moved);
    if (!this.map.getBounds()?.contains(toLatLng(moved))) this.map.setCenter(toLatLng(moved));
    this.onMoved(moved);
  }
}
