/**
 * Styles the map and what is drawn on it, as CSS text that the map client puts into a style
 * element. Ground colours are custom properties, which the dark theme overrides. The area and the
 * handles let the pointer through, while the wide transparent stroke of the edge catches it for
 * resizing. The middle is a handle too and turns pointer events back on; both rules have equal
 * specificity, so the middle one must come later. Without "touch-action: none" the browser could
 * take a drag for scrolling.
 */
export const MAP_STYLES = `
  .simulated-map {
    --land: #dde4ea; --park: #cddfd3; --water: #c3d8ea; --street: #f4f6f9; --road: #fff;
    position: relative; width: 100%; height: 100%; overflow: hidden; background: var(--land);
    cursor: grab; touch-action: none; -webkit-user-select: none; user-select: none; outline-offset: -2px;
  }
  [data-theme='dark'] .simulated-map { --land: #1b1d21; --park: #1b2722; --water: #172532; --street: #292c31; --road: #383b42; }
  .simulated-map > svg { position: absolute; inset: 0; width: 100%; height: 100%; stroke-linejoin: round; }
  .simulated-map .park { fill: var(--park); }
  .simulated-map .water { fill: var(--water); }
  .simulated-map .street { fill: none; stroke: var(--street); stroke-width: 2.5; }
  .simulated-map .road { fill: none; stroke: var(--road); stroke-width: 6; }
  .simulated-map .area, .simulated-map .handle { pointer-events: none; }
  .simulated-map .edge { fill: none; stroke: transparent; stroke-width: 36; cursor: nesw-resize; }
  .simulated-map .handle { fill: #fff; stroke-width: 2.5; }
  .simulated-map .middle { fill: var(--color-text-primary); stroke: transparent; stroke-width: 20; pointer-events: all; cursor: move; }
  .simulated-map simulated-marker { position: absolute; top: 0; left: 0; border-radius: 12px; }
  .simulated-map simulated-marker[tabindex] { cursor: move; }
  .simulated-map .zoom {
    position: absolute; right: 12px; bottom: 12px; border-radius: 20px;
    color: var(--color-text-primary); background: var(--color-background-secondary-lvl-1); box-shadow: var(--kvd-shadow-float);
  }
  .simulated-map .zoom button { display: block; width: 40px; height: 40px; border-radius: 20px; font: 400 22px/1 var(--kvd-font); }
`;
