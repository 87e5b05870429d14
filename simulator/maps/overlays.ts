// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.
import type { Literal, MapClasses } from './map.ts';

type Map = InstanceType<MapClasses['Map']>;

interface CircleOptions {
  map: Map;
  center: Literal;
  /**
   * In meters on the ground; #pixelsPerMeter converts it for drawing.
   */
  radius: number;
  editable: boolean;
  strokeColor: string;
  strokeWeight: number;
  strokeOpacity: number;
  fillColor: string;
  fillOpacity: number;
}

/** What is drawn on the map, under the names of the real service. */
export function overlayClasses({ LatLng, LatLngBounds, listen, onDrag }: MapClasses) {
  // 360 of these degrees make about 40,075 km, the length of the equator.
  const METERS_PER_DEGREE = 111_320;

  // The map and the position may be set in either order: draw does nothing until both are there.
  class AdvancedMarkerElement extends HTMLElement {
    gmpClickable = false;
    #map: Map | null = null;
    #position: Literal | null = null;
    #isDraggable = false;

    constructor({ title = '' }: { title?: string } = {}) {
      super();
      this.title = title;
      this.gmpDraggable = false;
      onDrag(this, () => {
        // Asked at each press, so gmpDraggable can change at any time. Declining lets the press
        // reach the map, which then pans.
        if (!this.#isDraggable) return undefined;
        const map = this.#map!;
        const start = map.pointOf(this.#position!);
        return ({ x, y }, isLast) => {
          // The distance counts from the press, so it is added to the starting point. The setter
          // redraws on each move, and the event comes once, after the last position is set.
          this.position = map.positionAt({ x: start.x + x, y: start.y + y });
          if (isLast) this.dispatchEvent(new Event('gmp-dragend'));
        };
      });
    }

    /**
     * Moves the marker between maps: it leaves the old map's overlays before it joins the new
     * one's, so only the current map redraws it. Null takes it off the page.
     */
    set map(map: Map | null) {
      if (map === this.#map) return;
      this.#map?.overlays.delete(this);
      this.#map = map;
      map?.overlays.add(this);
      // Placed right after the drawing, it stays before the zoom buttons in the document, which
      // are therefore painted above it.
      if (map) map.drawing.after(this);
      else this.remove();
      this.draw();
    }

    get position(): Literal | null {
      return this.#position;
    }
    set position(position: Literal | null) {
      this.#position = position;
      this.draw();
    }

    get gmpDraggable(): boolean {
      return this.#isDraggable;
    }
    /**
     * Keeps role and tabindex in step with the flag; the style sheet shows the move cursor by the
     * tabindex attribute.
     */
    set gmpDraggable(isDraggable: boolean) {
      this.#isDraggable = isDraggable;
      this.setAttribute('role', isDraggable ? 'button' : 'img');
      if (isDraggable) this.tabIndex = 0;
      else this.removeAttribute('tabindex');
    }

    draw(): void {
      if (!this.#map || !this.#position) return;
      const { x, y } = this.#map.pointOf(this.#position);
      // The second translate uses the marker's own size to put the middle of its bottom edge on
      // the position: a marker of 40 by 50 at point 100, 80 has its corner at 80, 30.
      this.style.transform = `translate(${x}px, ${y}px) translate(-50%, -100%)`;
    }
  }
  // Creating an instance of an element class throws until the class is registered.
  customElements.define('simulated-marker', AdvancedMarkerElement);

  /** As on the real map, an edit only counts when the handle is let go. */
  class Circle extends EventTarget {
    readonly #options: CircleOptions;
    /**
     * Must come before the circles below, as #add appends to it while they are initialised. Their
     * order is also the painting order, with the middle on top.
     */
    readonly #group = document.createElementNS('http://www.w3.org/2000/svg', 'g');
    readonly #area = this.#add('area');
    readonly #edge = this.#add('edge');
    readonly #handles = [0, 1, 2, 3].map(() => this.#add('handle'));
    readonly #middle = this.#add('handle middle');

    constructor(options: CircleOptions) {
      super();
      // A copy, since #change writes to it and the caller's object should stay as it was.
      this.#options = { ...options };
      const { map, editable, strokeColor, strokeWeight, strokeOpacity, fillColor, fillOpacity } = options;
      this.#group.style.stroke = strokeColor;
      Object.assign(this.#area.style, { strokeWidth: strokeWeight, strokeOpacity, fill: fillColor, fillOpacity });
      map.drawing.append(this.#group);
      map.overlays.add(this);
      this.draw();
      if (!editable) return;

      onDrag(this.#edge, (down) => {
        const box = map.element.getBoundingClientRect();
        const center = map.pointOf(this.#options.center);
        // Where the pointer went down, measured from the circle's center in map pixels. From 30,
        // 40 a drag by another 30, 40 gives a radius of 100 pixels, which is then divided by the
        // pixels per meter.
        const start = { x: down.clientX - box.left - center.x, y: down.clientY - box.top - center.y };
        return ({ x, y }, isLast) => {
          const radius = Math.hypot(start.x + x, start.y + y) / this.#pixelsPerMeter();
          // Until the release only the drawing changes; the options keep the old radius, so
          // radius_changed fires once per drag.
          if (isLast) this.setRadius(radius);
          else this.draw(this.#options.center, radius);
        };
      });
      onDrag(this.#middle, () => {
        const start = map.pointOf(this.#options.center);
        return ({ x, y }, isLast) => {
          const center = map.positionAt({ x: start.x + x, y: start.y + y });
          if (isLast) this.setCenter(center);
          else this.draw(center);
        };
      });
    }

    addListener = (name: string, listener: () => void) => listen(this, name, listener);
    getRadius = () => this.#options.radius;
    getCenter = () => new LatLng(this.#options.center);
    setRadius = (radius: number) => this.#change({ radius }, 'radius_changed');
    setCenter = (center: Literal) => this.#change({ center }, 'center_changed');

    /**
     * A degree of longitude shrinks with the cosine of the latitude: at 60 degrees north a radius
     * of 111,320 meters reaches 1 degree up but 2 degrees across.
     */
    getBounds() {
      const { center, radius } = this.#options;
      const up = radius / METERS_PER_DEGREE;
      const across = up / Math.cos((center.lat * Math.PI) / 180);
      const { lat, lng } = center;
      return new LatLngBounds({ south: lat - up, west: lng - across, north: lat + up, east: lng + across });
    }

    /**
     * Takes the circle out of the overlays as well as the drawing, or the map would go on
     * redrawing it.
     */
    setMap(map: null): void {
      if (map) return;
      this.#options.map.overlays.delete(this);
      this.#group.remove();
    }

    /**
     * Without arguments it shows the stored circle, as the map asks after each move; drags pass a
     * center or radius to preview them.
     */
    draw(center = this.#options.center, radius = this.#options.radius): void {
      const { x, y } = this.#options.map.pointOf(center);
      const size = radius * this.#pixelsPerMeter();
      const place = (circle: Element, cx: number, cy: number, r: number) =>
        Object.entries({ cx, cy, r }).forEach(([name, value]) => circle.setAttribute(name, String(value)));
      place(this.#area, x, y, size);
      place(this.#edge, x, y, size);
      place(this.#middle, x, y, 6);
      // Quarter turns from the right, clockwise as y grows downwards: around 100, 100 with size 50
      // the handles lie at 150, 100, then 100, 150, then 50, 100 and 100, 50.
      this.#handles.forEach((handle, index) =>
        place(handle, x + size * Math.cos((index * Math.PI) / 2), y + size * Math.sin((index * Math.PI) / 2), 8),
      );
    }

    /**
     * The world's width in pixels over its length in meters at the center's latitude. Mercator
     * stretches by that cosine, so at 60 degrees a meter takes twice the pixels it takes at the
     * equator.
     */
    #pixelsPerMeter(): number {
      const { map, center } = this.#options;
      return (256 * 2 ** map.getZoom()) / (360 * METERS_PER_DEGREE * Math.cos((center.lat * Math.PI) / 180));
    }

    /**
     * Stores and draws before it dispatches, so listeners already read the new values from
     * getRadius and getCenter.
     */
    #change(change: Partial<CircleOptions>, event: string): void {
      Object.assign(this.#options, change);
      this.draw();
      this.dispatchEvent(new Event(event));
    }

    #add(classes: string): SVGCircleElement {
      const circle = document.createElementNS('http://www.w3.org/2000/svg', 'circle');
      circle.setAttribute('class', classes);
      return this.#group.appendChild(circle);
    }
  }

  return { AdvancedMarkerElement, Circle };
}
