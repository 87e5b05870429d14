/*
 * Checks the words and the caption id that the heating tile and the hot-water tile offer to a
 * screen reader. Each row names changes to a heat pump, which a stubbed API emits at once. The
 * read helper renders the tile, follows its aria-labelledby ids and returns the joined text with
 * the last id.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HeatPumpChanges, OFFLINE, heatPumpWith, setpoint } from '../../../testing/heat-pump';
import { PublicHeatPumpApi } from '../../core/heat-pump/public-heat-pump-api.service';
import { HeatPumpHotWaterWidgetComponent } from './hot-water-widget.component';
import { HeatPumpSpaceHeatingWidgetComponent } from './space-heating-widget.component';

/** What a screen reader reads of the tile, and the id of its caption. */
function read(tile: Type<unknown>, changes: HeatPumpChanges): [string, string | undefined] {
  // The override has to come before createComponent, because TestBed refuses overrides once its
  // injector exists.
  TestBed.overrideProvider(PublicHeatPumpApi, { useValue: { heatPump$: of(heatPumpWith(changes)) } });
  const element = TestBed.createComponent(tile).nativeElement as HTMLElement;
  // Runs change detection. Before it the bindings of the template have not been rendered, so there
  // would be no text to read.
  TestBed.tick();
  // The attribute lists ids in reading order, separated by spaces, and the caption is expected
  // last. Texts "Heat pump" and "Off" become "Heat pump, Off".
  const ids = element.querySelector('[aria-labelledby]')!.getAttribute('aria-labelledby')!.split(' ');
  const texts = ids.map((id) => element.querySelector(`#${id}`)!.textContent.replace(/\s+/g, ' ').trim());
  return [texts.join(', '), ids.at(-1)];
}

const OFF = { power: 'OFF' } as const;

// The last two rows fix the precedence: cooling wins over standby, and a lost connection wins over
// cooling.
it.each<[HeatPumpChanges, string, string]>([
  [{}, 'Heating to 21.0°', 'temperature'],
  [{ heating: { roomGuidedModeActive: true } }, 'Room Guided | 21.0°', 'temperature'],
  [{ heating: { roomGuidedModeActive: true, roomFeedbackMode: 'NEVARIA_SYNC' } }, 'NEVARIA | 21.0°', 'temperature'],
  [{ heating: { setting: OFF } }, 'Off', 'off'],
  [{ heating: { setting: OFF, loadShiftingActive: true } }, 'Energy saving', 'energy-saving'],
  [{ heating: { standbyActive: true } }, 'Standby', 'standby'],
  [{ spaceOperationMode: 'COOLING', heating: { standbyActive: true } }, 'Cooling', 'cooling'],
  [{ spaceOperationMode: 'COOLING', ...OFFLINE }, 'No connection', 'offline'],
])('the heating tile of %j reads "%s"', (changes, caption, id) => {
  expect(read(HeatPumpSpaceHeatingWidgetComponent, changes)).toEqual([`Heat pump, ${caption}`, `hs-sh-caption-${id}`]);
});

// A block setpoint of 0.0 reads as standby, while 15.0 is shown as a temperature. Boost wins over
// manual off, and a lost connection wins over boost.
it.each<[HeatPumpChanges, string, string]>([
  [{}, '47.5°, Set to 50.0°', 'setpoint-temperature'],
  [{ water: { currentTemperatureInCelsius: null } }, 'Set to 50.0°', 'setpoint-temperature'],
  [{ water: { currentBlockSetpoint: setpoint('FALLBACK', '15.0') } }, '47.5°, Set to 15.0°', 'setpoint-temperature'],
  [{ water: { currentBlockSetpoint: setpoint('FALLBACK', '0.0') } }, 'Standby', 'standby'],
  [{ water: { manualOffActive: true } }, 'Off', 'off'],
  [{ water: { manualOffActive: true, boostActive: true } }, '47.5°, Boost', 'boost'],
  [{ water: { boostActive: true }, ...OFFLINE }, 'No connection', 'offline'],
])('the hot-water tile of %j reads "%s"', (changes, caption, id) => {
  expect(read(HeatPumpHotWaterWidgetComponent, changes)).toEqual([`Water tank, ${caption}`, `hs-dhw-caption-${id}`]);
});
