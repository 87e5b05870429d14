import { Instruction } from '../../../core/instructions/instruction';
import { CatalogueSystem, CompatibilityStatus, SystemRole } from './catalogue-system';
import { InstallationOverviewType, incompatibleCase, overviewType, overviewVerdict, selectorVerdict } from './verdicts';

const { Compatible: OK, CompatibleWithYellowFlag: FLAG, Incompatible: NO } = CompatibilityStatus;

const system = (verdicts: CompatibilityStatus[], more?: Partial<CatalogueSystem>): CatalogueSystem => ({
  id: 1,
  modelName: '',
  interfaceConfigurations: verdicts.map((compatibility) => ({ interface: { id: 1, compatibility } })),
  ...more,
});
const offers = (...entries: [id: number, compatibility?: CompatibilityStatus, enabled?: boolean][]) => ({
  availableInterfaceConfigurations: entries.map(([id, compatibility = OK, enabled = true]) => ({
    enabled,
    interface: { id, compatibility },
  })),
});
const flagged = (enabled: boolean, ...types: string[]) => ({
  yellowFlags: [{ enabled, devices: types.map((shortName) => ({ shortName })) }],
});
const boiler = (...entries: Parameters<typeof offers>) => system([NO], offers(...entries));
const control = system([OK], offers([11], [12], [13, NO], [14, OK, false]));

it.each([
  [[OK], OK],
  [[FLAG], FLAG],
  [[NO], NO],
  [[], NO],
  [[OK, OK], NO],
])('judges a system with the configurations %j as %s', (verdicts, verdict) => {
  expect(selectorVerdict(system(verdicts, flagged(true)))).toBe(verdict);
});

it.each<[string, CatalogueSystem | null, CatalogueSystem | null, CompatibilityStatus]>([
  ['no system', null, null, NO],
  ['a system alone', control, null, OK],
  ['one common interface', control, boiler([11, NO]), OK],
  ['one common interface that does not fit', control, boiler([13]), NO],
  ['two common interfaces', control, boiler([11], [12]), FLAG],
  ['no common interface', control, boiler([15]), NO],
  ['interfaces that one side has disabled', control, boiler([11, OK, false], [14]), NO],
  ['a boiler with an ambiguous system', system([OK, OK], offers([11])), boiler([11]), NO],
  ['a flag for all devices', system([OK], flagged(true)), null, FLAG],
  ['a flag for this device', system([OK], flagged(true, 'KD72', 'XU72')), null, FLAG],
  ['a flag for other devices', system([OK], flagged(true, 'XU74')), null, OK],
  ['a disabled flag', system([OK], flagged(false)), null, OK],
  ['a flag on what does not fit', system([NO], flagged(true)), null, NO],
])('judges the selection with %s', (_, chosen, itsBoiler, verdict) => {
  expect(overviewVerdict(chosen, itsBoiler, 'XU72')).toBe(verdict);
});

it.each<[Partial<Instruction> | undefined, CompatibilityStatus, keyof typeof InstallationOverviewType]>([
  [{}, OK, 'INSTRUCTIONS'],
  [{ status: 'DRAFT' }, OK, 'INSTRUCTIONS_NOT_READY'],
  [{}, FLAG, 'SUPPORT_REQUIRED'],
  [{ state: 'YF_RESOLVED' }, FLAG, 'INSTRUCTIONS'],
  [{ state: 'YF_RESOLVED' }, NO, 'SUPPORT_REQUIRED'],
  [{ state: 'YF_PRESENT', instructionType: 'TEMP_SENSOR' }, OK, 'SUPPORT_REQUIRED'],
  [{ instructionType: 'TEMP_SENSOR' }, NO, 'TEMP_SENSOR_INSTRUCTIONS'],
  [{ instructionType: 'RADIATOR_THERMOSTAT' }, NO, 'RADIATOR_THERMOSTAT_INSTRUCTIONS'],
  [{ instructionType: 'RADIATOR_THERMOSTAT', status: 'DRAFT' }, NO, 'INSTRUCTIONS_NOT_READY'],
  [undefined, NO, 'SUPPORT_REQUIRED'],
])('shows for the instruction %j and the verdict %s the overview %s', (fields, verdict, type) => {
  const instruction =
    fields && ({ instructionType: 'DEFAULT', status: 'READY', state: 'NEW', ...fields } as Instruction);
  expect(overviewType(instruction, verdict)).toBe(InstallationOverviewType[type]);
});

it.each([
  ['KD71', [SystemRole.RfRoomThermostat, SystemRole.RoomThermostat], 'KD_TO_RT'],
  ['KD72', [SystemRole.RfRoomThermostat], 'KD_TO_RF_RT'],
  ['HN72', [SystemRole.RoomThermostat], 'HN_OR_LQ_TO_RT'],
  ['LQ72', [SystemRole.RfRoomThermostat], 'HN_OR_LQ_TO_RF_RT'],
  ['XU72', [SystemRole.ExternalControl], 'XU_TO_AUX_CONTROL'],
  ['XU74', [SystemRole.ExternalReceiver], 'XU_TO_RECEIVER'],
  ['XU72', [SystemRole.Boiler], 'XU_TO_BOILER'],
  ['ZP74', [SystemRole.Boiler], 'HEAT_PUMP'],
  ['LQ72', [SystemRole.Boiler], 'DEFAULT'],
  ['JT74', [SystemRole.RoomThermostat], 'DEFAULT'],
])('explains %s with %j as %s', (deviceType, roles, explanation) => {
  expect(incompatibleCase(deviceType, system([NO], { roles }))).toBe(explanation);
});
