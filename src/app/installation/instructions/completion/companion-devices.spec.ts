/*
 * Checks companionOf by running its test over a list of model codes and comparing those that pass.
 */
import { Instruction } from '../../../core/instructions/instruction';
import { companionOf } from './companion-devices';

/**
 * Filtering keeps this order, so the expected lists must follow it. An undefined test skips the
 * filter and is compared as it is.
 */
const MODELS = ['XU72', 'YE72', 'DX72', 'HN72', 'KD72', 'NV71'];

it.each([
  ['DEFAULT', 'HN72', ['XU72', 'YE72']],
  ['DEFAULT', 'KD71', ['XU72', 'YE72']],
  ['TEMP_SENSOR', 'XU72', ['DX72', 'HN72', 'KD72']],
  ['DEFAULT', 'XU72', undefined],
  ['BRIDGING', 'HN72', undefined],
  ['TEMP_SENSOR', 'YE74', undefined],
])('%s instructions of a %s are complete with one of %j', (instructionType, deviceType, expected) => {
  const isCompanion = companionOf({ instructionType, device: { deviceType } } as Instruction);
  expect(isCompanion && MODELS.filter(isCompanion)).toEqual(expected);
});
