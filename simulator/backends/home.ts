/*
 * Serves the settings and state that belong to the home as a whole, such as presence, weather and
 * the heating system. Most routes read or change one part of the stored home directly. Presence
 * changes go through changePresence, and the flow temperature has its own two functions, which are
 * exported for use elsewhere. Figures that depend on other data, such as the zone count, are
 * worked out on each read.
 */
import { changePresence } from '../homes/manual-control.ts';
import type { Home } from '../homes/model.ts';
import { presenceByPhones } from '../homes/phones.ts';
import { toApi } from '../homes/temperature.ts';
import type { Api } from '../http/api.ts';
import { oneOf, orNull } from '../http/shape.ts';
import { airComfort } from './air-comfort.ts';
import { mainOverview } from './automatic-features.ts';

/** The home itself on the main backend, for both product lines. */
export function home(api: Api): void {
  api.get('', ({ home: { details, rooms } }) => ({ ...details, zonesCount: Object.keys(rooms).length }));
  api.delete('', ({ world, home }) => {
    const { id } = home.details;
    delete world.data.homes[id];
    // The id must also leave the list of each user, or they would go on pointing to a home that is
    // gone.
    for (const user of Object.values(world.data.users)) user.homes = user.homes.filter((homeId) => homeId !== id);
  });
  api.put('/details', 'record', ({ home, body }) => {
    const { id, generation } = home.details;
    // The id and generation are applied after the body, so a request cannot change them. Other
    // details are overwritten one by one, and those not sent stay.
    Object.assign(home.details, body, { id, generation });
  });

  api.get('/state', ({ home }) => {
    const { presence, presenceLocked } = home.presence;
    // The switch button shows when the presence differs from what the phones suggest, with HOME
    // assumed if they suggest nothing. AWAY with a phone at home shows it; HOME without any
    // suggestion does not.
    return {
      presence,
      presenceLocked,
      showHomePresenceSwitchButton: presence !== (presenceByPhones(home) ?? 'HOME'),
      showSwitchToAutoGeofencingButton: presenceLocked,
    };
  });
  api.put('/presenceLock', { homePresence: oneOf('HOME', 'AWAY') }, ({ home, body }) => {
    changePresence(home, body.homePresence);
    home.presence.presenceLocked = true;
  });
  api.delete('/presenceLock', ({ home }) => {
    home.presence.presenceLocked = false;
    // Without the lock the phones decide again, so the presence is brought in line at once.
    changePresence(home, presenceByPhones(home) ?? 'HOME');
  });

  api.put(
    '/consent',
    { consentGranted: { partner: orNull('string'), additionalConsents: 'any' } },
    ({ home, body }) => void (home.details['consentGranted'] = body.consentGranted),
  );
  api.put('/awayRadiusInMeters', { awayRadiusInMeters: 'number' }, ({ home, body }) => {
    home.details['awayRadiusInMeters'] = body.awayRadiusInMeters;
  });
  api.put('/incidentDetection', { enabled: 'boolean' }, ({ home, body }) => {
    home.details['incidentDetection'] = { supported: true, enabled: body.enabled };
  });

  api.get('/weather', ({ home: { weather }, now }) => {
    const timestamp = new Date(now).toISOString();
    return {
      outsideTemperature: { ...toApi(weather.celsius), timestamp },
      solarIntensity: { percentage: weather.solarIntensity, timestamp },
      weatherState: { value: weather.state, timestamp },
    };
  });
  api.get('/airComfort', ({ home, now }) => airComfort(home, now));

  api.get('/emailNotificationSettings', ({ home }) => home.emailNotifications);
  api.patch('/emailNotificationSettings', 'record', ({ home, body }) => Object.assign(home.emailNotifications, body));
  // The rating is checked for its shape and then dropped.
  api.post('/features/:feature/rating', { rating: 'any', 'comment?': orNull('string') }, () => undefined);

  api.get('/flowTemperatureOptimization', ({ home }) => flowTemperatureOf(home));
  api.put('/flowTemperatureOptimization', 'record', ({ home, body }) => changeFlowTemperature(home, body));

  api.get('/heatingSystem', ({ home }) => home.heatingSystem);
  api.put('/heatingSystem/boiler', { present: 'boolean' }, ({ home, body }) => {
    // Merging keeps what else is known about the boiler; the underfloor heating below is replaced
    // whole.
    home.heatingSystem['boiler'] = { ...(home.heatingSystem['boiler'] as object), ...body };
  });
  api.put('/heatingSystem/underfloorHeating', { present: 'boolean' }, ({ home, body }) => {
    home.heatingSystem['underfloorHeating'] = body;
  });
  api.post('/heatingSystem/fakeDoorFeedback', 'record', () => undefined);

  api.get('/aiOverview', ({ home }) => mainOverview(home));
}

/** Takes `{ maxFlowTemperature }` or `{ autoAdaptation: { enabled } }` and keeps the rest. */
export function changeFlowTemperature({ flowTemperature }: Home, change: Record<string, unknown>) {
  // The nested part is taken out first, because Object.assign is shallow and would replace the
  // stored object, losing the fields not sent. If it is absent, the second assignment does
  // nothing.
  const { autoAdaptation, ...plain } = change;
  Object.assign(flowTemperature, plain);
  Object.assign(flowTemperature['autoAdaptation'] as object, autoAdaptation);
  return flowTemperature;
}

/** The adapted maximum falls as the weather gets milder, and never exceeds the user's. */
export function flowTemperatureOf({ flowTemperature, weather }: Home) {
  const limit = flowTemperature['maxFlowTemperature'] as number | null;
  // At 10 °C the formula gives 58 - 15 = 43, at 20 °C it gives 28, raised to 30. At -5 °C it gives
  // 66, which a limit of 55 cuts to 55. A limit below 30 still wins, and a null limit stays null.
  const maxFlowTemperature = limit && Math.min(limit, Math.max(30, Math.round(58 - 1.5 * weather.celsius)));
  return {
    ...flowTemperature,
    autoAdaptation: { ...(flowTemperature['autoAdaptation'] as object), maxFlowTemperature },
  };
}
