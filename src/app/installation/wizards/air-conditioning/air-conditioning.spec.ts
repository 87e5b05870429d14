/*
 * Pins the pure rules behind the air-conditioning wizard in tables: which Wi-Fi steps are needed,
 * how matching signals lead on, which temperatures are valid and how a recording's steps add up to
 * one state.
 */
import { firstFailedStep, isValidTemperature, stateOfRun } from './recording/teaching';
import { AcMatchingState, MatchingOutcome, stateAfter } from './steps/ac-matching';
import { wifiSteps } from './wifi/wifi-steps';

// Online without an update leaves only "server". An update starts with "delete-credentials",
// except for a UJ72 on iOS, which gets "homekit-reset" alone.
it.each([
  ['UJ72', false, false, false, 'power connect-to-device credentials server'],
  ['UJ72', true, false, false, 'power homekit connect-to-device credentials server'],
  ['UJ71', true, false, false, 'power uj71-setup credentials server'],
  ['UJ72', true, false, true, 'server'],
  ['UJ72', false, true, true, 'delete-credentials connect-to-device credentials server'],
  ['UJ71', true, true, true, 'delete-credentials uj71-setup credentials server'],
  ['UJ72', true, true, true, 'homekit-reset'],
])('sets up the Wi-Fi of a %s (iOS %s, update %s, online %s)', (deviceType, isIos, isUpdate, value, steps) => {
  expect(wifiSteps({ serialNo: '', deviceType, connectionState: { value } }, isIos, isUpdate).join(' ')).toBe(steps);
});

// Outcomes need not be consecutive to add up: the second UNKNOWN_MODEL leads to AcSpecs despite
// the NO_SIGNAL between.
it.each<[MatchingOutcome[], AcMatchingState]>([
  [['NO_SIGNAL', 'UNKNOWN_MODEL', 'NO_SIGNAL'], AcMatchingState.NoSignal],
  [['NO_SIGNAL', 'NO_SIGNAL', 'NO_SIGNAL'], AcMatchingState.ContactSupport],
  [['NO_SIGNAL', 'UNKNOWN_MODEL'], AcMatchingState.UnknownModel],
  [['UNKNOWN_MODEL', 'NO_SIGNAL', 'UNKNOWN_MODEL'], AcMatchingState.AcSpecs],
  [['UNKNOWN_MODEL', 'KNOWN_MODEL'], AcMatchingState.KnownModel],
])('goes on after the signals %j', (outcomes, state) => expect(stateAfter(outcomes)).toBe(state));

it.each([
  ['CELSIUS', [15, 30]],
  ['FAHRENHEIT', [59, 86]],
] as const)('takes temperatures in %s', (unit, valid) => {
  // Both limits are inclusive, and their neighbours are tried. 30 is valid in Celsius only, and
  // undefined in neither unit.
  expect([undefined, 14, 15, 30, 31, 58, 59, 86, 87].filter((value) => isValidTemperature(value, unit))).toEqual(valid);
});

// The last column is a zero-based index: with two failures at 1 and 2 it is 1, and -1 means none
// failed.
it.each([
  [['FINISHED', 'RECORDING'], 'RECORDING_COMMANDS', -1],
  [['FINISHED', 'FINISHED'], 'RECORDING_COMPLETED', -1],
  [['RECORDING', 'FAILED', 'FAILED'], 'RECORDING_FAILED', 1],
  [['FAILED', 'FINISHED'], 'RECORDING_FAILED', 0],
])('reads a recording of %j', (states, state, failed) => {
  const run = { steps: states.map((recordingState) => ({ recordingState, keyToPressToRecordThisCommand: '' })) };
  expect([stateOfRun(run), firstFailedStep(run)]).toEqual([state, failed]);
});
