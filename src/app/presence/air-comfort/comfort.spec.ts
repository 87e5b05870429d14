import { AirComfortRoomMessage, RoomComfort } from '../../core/air-comfort/air-comfort';
import { comfortCard, freshnessAge, roomIdOfLink, visualOf } from './comfort';

const card = (comfort: Partial<RoomComfort>, percentage = 50, state: 'ONLINE' | 'OFFLINE' = 'ONLINE') =>
  comfortCard(
    { link: { state }, sensorDataPoints: { humidity: { percentage } } },
    { roomId: 1, temperatureLevel: 'COMFY', humidityLevel: 'COMFY', ...comfort },
  );

it.each([
  ['COMFY', 'COMFY', ['COMFY', undefined, 'comfy', false, false]],
  ['COMFY', 'HUMID', ['HUMID', undefined, 'humid', false, true]],
  ['COLD', 'COMFY', ['COLD', undefined, 'cold', true, false]],
  ['WARM', 'DRY', ['DRY', 'WARM', 'dry', true, true]],
  ['WARM', '', [undefined, undefined, 'no-data', undefined, undefined]],
] as const)('a room that is %s and %s', (temperatureLevel, humidityLevel, expected) => {
  const shown = card({ temperatureLevel, humidityLevel });
  expect([
    shown.thermalComfortFirstRow,
    shown.thermalComfortSecondRow,
    shown.backgroundColorClass,
    shown.uncomfortableTemperature,
    shown.uncomfortableHumidity,
  ]).toEqual(expected);
});

it.each([
  [0, 0, 69, 69],
  [1, 90, 69, 5],
  [1, 180, 5, 69],
])('places the point %d at %d degrees', (radial, angular, x, y) =>
  expect(card({ coordinate: { radial, angular } })).toMatchObject({
    positionX: expect.closeTo(x),
    positionY: expect.closeTo(y),
  }),
);

it('warns below 25 % and from 70 %, but not of a room that is offline', () => {
  const warnings = [24.9, 25, 69.9, 70].map((percentage) => card({}, percentage));
  expect(warnings.map(({ dangerouslyDry }) => dangerouslyDry)).toEqual([true, false, false, false]);
  expect(warnings.map(({ dangerouslyHumid }) => dangerouslyHumid)).toEqual([false, false, false, true]);
  expect(card({}, 80, 'OFFLINE')).toEqual({ isOnline: false, hasComfort: true, backgroundColorClass: 'offline' });
});

it.each([
  ['success', new Date(2025, 0, 1, 23, 59), 'success_1'],
  ['success', new Date(2025, 0, 2), 'success_2'],
  ['success', new Date(2024, 11, 31), 'success_2'],
  ['water_glass', new Date(), 'water_glass'],
  ['../other', new Date(), undefined],
])('%s has its picture', (visual, today, picture) =>
  expect(visualOf({ roomId: 3, visual } as AirComfortRoomMessage, today)).toBe(picture),
);

it('reads a room only from a whole room link', () =>
  expect(['12', '12/', '12/schedule', 'abc'].map((end) => roomIdOfLink(`kivo://zones/${end}`))).toEqual([
    '12',
    '12',
    undefined,
    undefined,
  ]));

it('sorts the time since the last airing into slots', () => {
  const slots = [-1, 5, 30, 60, 360, 1440].map((minutes) => freshnessAge(new Date(0).toISOString(), minutes * 60_000));
  expect(slots.map(({ slot }) => slot)).toEqual(['M0', 'M30', 'M60', 'H6', 'H24', 'INF']);
  expect(freshnessAge(null, 0).slot).toBe('INF');
});
