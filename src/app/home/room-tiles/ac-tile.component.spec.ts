/*
 * Renders the air conditioning tile for one room state after another and reads it the way a screen
 * reader would. Each row merges its changes into a base room that is online and cooling to 22°,
 * then the test follows aria-labelledby to the texts and looks for the symbol.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { Room } from '../../core/rooms/room';
import { RoomFacade } from '../../core/rooms/room.facade';
import { ZoneSetting } from '../../core/zones/zone';
import { AcTileComponent } from './ac-tile.component';

const setting = (more: Partial<ZoneSetting> = {}): ZoneSetting => ({
  type: 'AIR_CONDITIONING',
  power: 'ON',
  mode: 'COOL',
  temperature: { value: 22, precision: 1 },
  ...more,
});

/**
 * The inside temperature is 22.4°. Cooling to 22° therefore reads as "Cooling to", but a 23°
 * target while cooling reads as "Set to". Heating is the mirror image.
 */
const warmer = setting({ temperature: { value: 23, precision: 1 } });
const openWindow = { expiry: new Date(), remainingTimeInSeconds: 60 };

// The offline row also has an open window, and the open-window row is also switched off, so both
// check which state wins.
it.each<[string, Partial<Room>, string[], string]>([
  ['offline', { link: { state: 'OFFLINE' }, openWindow }, ['Office', 'Offline'], 'offline'],
  [
    'open-window',
    { openWindow, setting: setting({ power: 'OFF' }) },
    ['Office', '22.4°', 'Window open'],
    'open-window',
  ],
  ['off', { setting: setting({ power: 'OFF' }) }, ['Office', '22.4°', 'Off'], 'power-off'],
  ['on', {}, ['Office', '22.4°', 'Cooling to 22°'], 'air-conditioning-widget-cool'],
  ['on', { setting: warmer }, ['Office', '22.4°', 'Set to 23°'], 'air-conditioning-widget-cool'],
  [
    'on',
    { setting: { ...warmer, mode: 'HEAT' } },
    ['Office', '22.4°', 'Heating to 23°'],
    'air-conditioning-widget-heat',
  ],
  ['on', { setting: setting({ mode: 'HEAT' }) }, ['Office', '22.4°', 'Set to 22°'], 'air-conditioning-widget-heat'],
  [
    'on',
    { setting: setting({ mode: 'DRY', temperature: null }) },
    ['Office', '22.4°', 'Drying the air'],
    'air-conditioning-widget-dry',
  ],
])('reads as name, temperature and caption: %s', (face, state, phrase, symbol) => {
  // The row's state is spread last, so it replaces whole properties such as setting or link.
  const room = {
    id: 5,
    name: 'Office',
    type: 'AIR_CONDITIONING',
    link: { state: 'ONLINE' },
    setting: setting(),
    sensorDataPoints: { insideTemperature: { value: 22.4 } },
    ...state,
  } as Room;
  TestBed.configureTestingModule({
    providers: [{ provide: RoomFacade, useValue: { getRoomEntityById: () => of({ id: 5, room }) } }],
  });
  const fixture = TestBed.createComponent(AcTileComponent);
  fixture.componentRef.setInput('roomId', 5);
  fixture.detectChanges();
  const tile = fixture.nativeElement as HTMLElement;
  const ids = tile.querySelector('[aria-labelledby]')!.getAttribute('aria-labelledby')!.split(' ');
  // Each id carries the face and the room id, as in "ac-on-…-5".
  expect(ids.every((id) => id.startsWith(`ac-${face}-`) && id.endsWith('-5'))).toBe(true);
  // The order of the ids is the order of reading, so the phrase is compared in sequence, with
  // whitespace collapsed first.
  expect(ids.map((id) => tile.querySelector(`#${id}`)?.textContent.replace(/\s+/g, ' ').trim())).toEqual(phrase);
  expect(tile.querySelector(`[data-symbol-name="${symbol}"]`)).not.toBeNull();
});
