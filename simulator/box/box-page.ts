/*
 * Renders the contents of the box as one HTML page, with a card and a QR code for each device. A
 * request walks the groups of BOX in order, turns each group into a heading with a section of
 * cards, and hands the joined markup to the shared page frame together with the styles. The text
 * in each QR code comes from labelOf, so page and label agree on serial and code.
 */
import type { FastifyInstance } from 'fastify';
import { renderSVG } from 'uqr';
import { escapeHtml, page } from '../http/page.ts';
import { BOX, type BoxedDevice, labelOf } from './devices.ts';

export const BOX_LINK = '<a href="/simulator/box" target="_blank" style="color: inherit">box of devices</a>';

/**
 * The 128px figure must not shrink in the flex row, or the QR code gets too small to scan. With
 * "user-select: all", one click on a serial number or code selects the whole of it for copying.
 */
const STYLES = `
  main { max-width: 1040px; margin: 0 auto; padding: 40px 16px; }
  h1 { font: var(--kvd-text-title-1); letter-spacing: -0.03em; }
  h2 { margin: 32px 0 12px; font: var(--kvd-text-title-2); }
  h3 { font: var(--kvd-text-headline); }
  p, dt { color: var(--color-text-secondary); }
  main > p { max-width: 640px; margin-top: 8px; }
  a { color: var(--color-text-primary); }
  section { display: grid; grid-template-columns: repeat(auto-fill, minmax(min(100%, 320px), 1fr)); gap: 10px; }
  article {
    display: flex; gap: 16px; align-items: center; padding: 16px;
    border-radius: var(--kvd-radius-m); background: var(--color-background-secondary-lvl-0);
  }
  figure { flex: none; width: 128px; }
  svg { display: block; border-radius: 8px; }
  article p, dt { font: var(--kvd-text-caption); }
  dt { margin-top: 6px; }
  dd { font-weight: 600; user-select: all; }
`;

/**
 * A device without a note gets an empty paragraph, because the fallback keeps the word "undefined"
 * off the card.
 */
const card = (device: BoxedDevice): string => `<article>
  <figure role="img" aria-label="QR label">${renderSVG(labelOf(device), { border: 3 })}</figure>
  <div>
    <h3>${escapeHtml(device.name)}</h3><p>${escapeHtml(device.note ?? '')}</p>
    <dl><dt>Serial number</dt><dd>${device.serial}</dd><dt>Code</dt><dd>${device.code}</dd></dl>
  </div>
</article>`;

/** The labels of devices that can be added to a home. */
export function boxPage(app: FastifyInstance): void {
  app.get('/simulator/box', (_request, reply) => {
    const shelves = Object.entries(BOX).map(
      ([title, devices]) => `<h2>${title}</h2><section>${devices.map(card).join('')}</section>`,
    );
    const content = `<main><h1>A box of devices</h1>
      <p>Choose “Add device” under Settings, Rooms and devices. Then type a serial number and its code, or hold a label in
      front of the camera. The scanner of the <a href="/phone/">phone</a> lists the same devices. Rita's home is empty, and
      so is the one that Noah creates. A home takes devices of one line only.</p>${shelves.join('')}</main>`;
    return reply.type('text/html').send(page('A box of kivo° devices', STYLES, content));
  });
}
