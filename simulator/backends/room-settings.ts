/*
 * Registers the routes for a classic room's name, the default end of its manual changes, its open
 * window detection and its flarix mode, each working on the room that zoneOf finds.
 */
import type { Api } from '../http/api.ts';
import { oneOf } from '../http/shape.ts';
import { zoneOf, zoneView } from './zones.ts';

const TERMINATION = { type: oneOf('MANUAL', 'TIMER', 'NEXT_TIME_BLOCK', 'KIVO_MODE') } as const;

/** The settings of a classic home's rooms. */
export function roomSettings(api: Api): void {
  api.put('/zones/:zoneId/details', { name: 'string' }, (call) => {
    zoneOf(call).name = call.body.name;
    return zoneView(call.home, zoneOf(call));
  });
  // Translates on reading only: a stored NEXT_TIME_BLOCK is told as KIVO_MODE but stays stored as
  // it is.
  api.get('/zones/:zoneId/defaultOverlay', (call) => {
    const stored = zoneOf(call).defaultTermination;
    // Classic devices hold a change until the next automatic one, of whatever kind.
    return { terminationCondition: stored['type'] === 'NEXT_TIME_BLOCK' ? { type: 'KIVO_MODE' } : stored };
  });
  api.put('/zones/:zoneId/defaultOverlay', { terminationCondition: TERMINATION }, (call) => {
    zoneOf(call).defaultTermination = call.body.terminationCondition;
    return call.body;
  });
  // Merges, so a body without timeoutInSeconds keeps the stored one.
  api.put('/zones/:zoneId/openWindowDetection', { enabled: 'boolean', 'timeoutInSeconds?': 'number' }, (call) =>
    Object.assign(zoneOf(call).openWindowDetection, call.body),
  );
  api.put('/zones/:zoneId/flarix', { enabled: 'boolean' }, (call) => Object.assign(zoneOf(call).flarixMode, call.body));
}
