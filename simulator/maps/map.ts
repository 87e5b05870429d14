// This function runs in the browser: its text becomes part of a script, so it holds all that it uses.
import type { Viewport } from './ground.ts';

/**
 * A place in degrees as plain data; in LatLng, lat and lng are functions instead.
 */
export interface Literal {
  lat: number;
  lng: number;
}
/**
 * Pixels: of the whole world at some zoom, from the map's top left corner, or the distance of a
 * drag.
 */
export interface Point {
  x: number;
  y: number;
}
interface Edges {
  south: number;
  west: number;
  north: number;
  east: number;
}
/**
 * Members that are left out keep their current value, since setOptions merges these into the
 * options it has.
 */
interface MapOptions {
  center?: Literal;
  zoom?: number;
  minZoom?: number;
  maxZoom?: number;
  disableDefaultUI?: boolean;
}

export type MapClasses = ReturnType<typeof mapClasses>;

/** The map, its positions and the geocoder, under the names of the real service. */
export function mapClasses(drawGround: (viewport: Viewport) => Record<string, string>) {
  const SVG = 'http://www.w3.org/2000/svg';

  // The accessors are arrow functions held by each instance, so they still work when passed around
  // alone. The constructor takes either form, which lets setCenter accept both.
  class LatLng {
    readonly position: Literal;
    constructor(position: Literal | LatLng) {
      this.position = position instanceof LatLng ? position.position : position;
    }
    lat = () => this.position.lat;
    lng = () => this.position.lng;
    toJSON = (): Literal => ({ ...this.position });
  }

  class LatLngBounds {
    readonly edges: Edges;
    constructor(edges: Edges) {
      this.edges = edges;
    }
    /**
     * Positions on an edge count as inside.
     */
    contains({ lat, lng }: Literal): boolean {
      const { south, west, north, east } = this.edges;
      return lat >= south && lat <= north && lng >= west && lng <= east;
    }
  }

  /** Listeners are added by name and removed by what they get back. */
  const listen = (target: EventTarget, name: string, listener: () => void) => {
    // A new handler for each call lets the same listener be added twice and removed separately; it
    // also keeps the event from the listener.
    const handler = () => listener();
    target.addEventListener(name, handler);
    return { remove: () => target.removeEventListener(name, handler) };
  };

  /** Reports how far the pointer is from where it went down, until it lets go. */
  const onDrag = (element: Element, start: (down: PointerEvent) => ((by: Point, isLast: boolean) => void) | void) =>
    (element as HTMLElement).addEventListener('pointerdown', (down) => {
      // Only the first finger or main pointer drags, and the zoom buttons keep their clicks. The
      // start callback may return nothing to decline.
      const move = down.isPrimary && !(down.target instanceof HTMLButtonElement) && start(down);
      if (!move) return;
      // Overlays lie inside the map element, so without this a drag of a marker or circle would
      // pan the map too. A declined drag does bubble up and pans.
      down.stopPropagation();
      // Capture keeps the moves coming when the pointer leaves the element, and its loss marks the
      // end for a release and a cancelled pointer alike.
      element.setPointerCapture(down.pointerId);
      const dragging = new AbortController();
      let by: Point | undefined;
      const follow = ({ clientX, clientY }: PointerEvent) =>
        move((by = { x: clientX - down.clientX, y: clientY - down.clientY }), false);
      const end = () => {
        dragging.abort();
        // After a press without movement there is nothing to report, so a plain click never counts
        // as a drag.
        if (by) move(by, true);
      };
      // The controller serves as the listener options because it has a signal member; one abort
      // removes both listeners.
      (element as HTMLElement).addEventListener('pointermove', follow, dragging);
      element.addEventListener('lostpointercapture', end, dragging);
    });

  // Web Mercator: the world is 256 pixels wide at zoom 0 and doubles with each step, with y
  // growing southwards. Latitude 0, longitude 0 lies at 128, 128 at zoom 0 and at 256, 256 at zoom
  // 1.
  const project = ({ lat, lng }: Literal, zoom: number): Point => ({
    x: (0.5 + lng / 360) * 256 * 2 ** zoom,
    y: (0.5 - Math.asinh(Math.tan((lat * Math.PI) / 180)) / (2 * Math.PI)) * 256 * 2 ** zoom,
  });
  // The inverse of project, valid only with the zoom that the point was made with.
  const unproject = ({ x, y }: Point, zoom: number): Literal => ({
    lat: (Math.atan(Math.sinh((0.5 - y / (256 * 2 ** zoom)) * 2 * Math.PI)) * 180) / Math.PI,
    lng: (x / (256 * 2 ** zoom) - 0.5) * 360,
  });

  // Keeps its whole view in options; changes go through setOptions, which limits the zoom and
  // redraws. Inside this function the name hides the built-in Map.
  class Map extends EventTarget {
    readonly element: HTMLElement;
    readonly drawing = document.createElementNS(SVG, 'svg');
    /** Markers and circles, which place themselves whenever the map has moved. */
    readonly overlays = new Set<{ draw(): void }>();
    readonly controls = Object.assign(document.createElement('div'), { className: 'zoom' });
    readonly options = { center: { lat: 0, lng: 0 }, zoom: 0, minZoom: 0, maxZoom: 22, disableDefaultUI: false };

    constructor(container: HTMLElement, options: MapOptions) {
      super();
      this.element = Object.assign(document.createElement('div'), { className: 'simulated-map', tabIndex: 0 });
      // Later paths are painted over earlier ones, so roads cover parks. The classes must match
      // the keys that drawGround returns, as draw looks each path up by its key.
      for (const kind of ['park', 'water', 'street', 'road'])
        this.drawing.appendChild(document.createElementNS(SVG, 'path')).classList.add(kind);
      this.drawing.ariaHidden = 'true';
      for (const [by, sign, name] of [
        [1, '+', 'Zoom in'],
        [-1, '−', 'Zoom out'],
      ] as const) {
        const onclick = () => this.setOptions({ zoom: this.options.zoom + by });
        const look = { type: 'button', textContent: sign, ariaLabel: name, onclick };
        this.controls.append(Object.assign(document.createElement('button'), look));
      }
      this.element.append(this.drawing, this.controls);
      container.append(this.element);

      // The ground follows the pointer, so the center goes the other way: a drag of 40 pixels to
      // the right moves it 40 pixels west.
      const panFrom = (center: Literal, { x, y }: Point) => {
        const start = project(center, this.options.zoom);
        this.setCenter(unproject({ x: start.x - x, y: start.y - y }, this.options.zoom));
      };
      // The center is bound when the pointer goes down. Each report holds the whole distance since
      // then, so adding it to the current center would count earlier moves again.
      onDrag(this.element, () => panFrom.bind(null, this.options.center));
      this.element.addEventListener('keydown', (event) => {
        const x = { ArrowLeft: 40, ArrowRight: -40 }[event.key] ?? 0;
        const y = { ArrowUp: 40, ArrowDown: -40 }[event.key] ?? 0;
        // Other keys keep what they do in the browser.
        if (!x && !y) return;
        event.preventDefault();
        panFrom(this.options.center, { x, y });
      });
      // The top left corner depends on the element's size, so a resize needs a new drawing even
      // though the center stays.
      new ResizeObserver(() => this.draw()).observe(this.element);
      this.setOptions(options);
    }

    addListener = (name: string, listener: () => void) => listen(this, name, listener);
    getZoom = () => this.options.zoom;
    getCenter = () => new LatLng(this.options.center);
    setCenter = (center: Literal | LatLng) => this.setOptions({ center: new LatLng(center).toJSON() });

    setOptions(options: MapOptions): void {
      const { zoom, minZoom, maxZoom } = Object.assign(this.options, options);
      // With the default limits a zoom of 25 becomes 22 and one of -1 becomes 0.
      this.options.zoom = Math.min(maxZoom, Math.max(minZoom, zoom));
      this.draw();
    }

    getBounds(): LatLngBounds {
      const { lat: north, lng: west } = this.positionAt({ x: 0, y: 0 });
      const { lat: south, lng: east } = this.positionAt({ x: this.element.clientWidth, y: this.element.clientHeight });
      return new LatLngBounds({ south, west, north, east });
    }

    /**
     * Measures the area at zoom 0 and takes the largest whole zoom at which it fits. An area of 2
     * by 1 pixels in a map of 600 by 400 with padding 50 allows scales of 250 and 300; the smaller
     * one gives log2 of about 7.97, so zoom 7.
     */
    fitBounds({ edges: { south, west, north, east } }: LatLngBounds, padding = 0): void {
      const [from, to] = [project({ lat: north, lng: west }, 0), project({ lat: south, lng: east }, 0)];
      // Padding larger than the map would give a negative size, which has no logarithm; hence at
      // least 1.
      const room = (size: number) => Math.max(1, size - 2 * padding);
      const { clientWidth, clientHeight } = this.element;
      const scale = Math.min(room(clientWidth) / (to.x - from.x), room(clientHeight) / (to.y - from.y));
      const center = { lat: (south + north) / 2, lng: (west + east) / 2 };
      this.setOptions({ center, zoom: Math.floor(Math.log2(scale)) });
    }

    /** From here on: what the real map keeps to itself. */
    pointOf(position: Literal): Point {
      const [{ x, y }, { left, top }] = [project(position, this.options.zoom), this.viewport()];
      return { x: x - left, y: y - top };
    }

    /**
     * The inverse of pointOf as long as center, zoom and size stay the same.
     */
    positionAt({ x, y }: Point): Literal {
      const { left, top, zoom } = this.viewport();
      return unproject({ x: left + x, y: top + y }, zoom);
    }

    /**
     * Worked out anew on each call from the center and the element's size, so there is no stored
     * corner to keep in step.
     */
    viewport(): Viewport {
      const { clientWidth: width, clientHeight: height } = this.element;
      const { center, zoom } = this.options;
      const { x, y } = project(center, zoom);
      return { left: x - width / 2, top: y - height / 2, width, height, zoom };
    }

    draw(): void {
      this.controls.hidden = this.options.disableDefaultUI;
      for (const [kind, path] of Object.entries(drawGround(this.viewport())))
        this.drawing.querySelector(`.${kind}`)!.setAttribute('d', path);
      for (const overlay of this.overlays) overlay.draw();
    }
  }

  class Geocoder {
    /**
     * Failures are told apart by the code on the error: an unsuccessful reply gives UNKNOWN_ERROR,
     * an empty list ZERO_RESULTS.
     */
    async geocode(request: object): Promise<{ results: unknown[] }> {
      const reply = await fetch('/outside/geocode', { method: 'POST', body: JSON.stringify(request) });
      if (!reply.ok) throw Object.assign(new Error('The geocoder failed'), { code: 'UNKNOWN_ERROR' });
      const found = (await reply.json()) as { geometry: { location: Literal; viewport: Edges } }[];
      if (!found.length) throw Object.assign(new Error('The geocoder found nothing'), { code: 'ZERO_RESULTS' });
      // JSON brings plain numbers, so location and viewport are wrapped in the map's own classes;
      // other members pass unchanged.
      const results = found.map(({ geometry: { location, viewport }, ...result }) => ({
        ...result,
        geometry: { location: new LatLng(location), viewport: new LatLngBounds(viewport) },
      }));
      return { results };
    }
  }

  // The helpers listen and onDrag go out too, because overlayClasses runs as script text and can
  // only use what it is handed.
  return { Map, LatLng, LatLngBounds, Geocoder, listen, onDrag };
}
