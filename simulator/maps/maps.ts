import type { FastifyInstance } from 'fastify';
import { drawGround } from './ground.ts';
import { mapClasses } from './map.ts';
import { MAP_STYLES } from './map-styles.ts';
import { overlayClasses } from './overlays.ts';
import { resultsForAddress, resultsForPosition } from './places.ts';

const CLIENT = `
const maps = (${mapClasses})(${drawGround});
const { Circle, AdvancedMarkerElement } = (${overlayClasses})(maps);
Object.assign(google.maps, maps, { Circle, marker: { AdvancedMarkerElement } });
const styles = document.head.appendChild(document.createElement('style'));
styles.textContent = ${JSON.stringify(MAP_STYLES)};
`;

/** Like the real service's own loader: the client comes with the first library that is asked for. */
export const MAP_LOADER = `{
  let client;
  let attempt = 0;
  const importLibrary = async (name) => {
    await (client ??= import('/outside/maps.js?' + attempt++).catch((error) => {
      client = undefined;
      throw error;
    }));
    return name === 'marker' ? google.maps.marker : google.maps;
  };
  // It cannot be deleted: a page that wants to start anew would ask the real service.
  Object.defineProperty(window, 'google', { value: { maps: { importLibrary } } });
}`;

/** Stands in for the outside map service: as much of its client as the application uses, and a geocoder. */
export function maps(app: FastifyInstance): void {
  app.get('/outside/maps.js', (_request, reply) => reply.type('text/javascript').send(CLIENT));
  app.post<{ Body: { address?: string; location?: { lat: number; lng: number } } | null }>(
    '/outside/geocode',
    ({ body }) =>
      body?.location
        ? resultsForPosition(body.location.lat, body.location.lng)
        : resultsForAddress(String(body?.address)),
  );
}
