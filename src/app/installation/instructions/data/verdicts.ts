import { deviceFamily } from '../../../core/devices/device-models';
import { Instruction } from '../../../core/instructions/instruction';
import { CatalogueSystem, CompatibilityFeature, CompatibilityStatus, SystemRole, hasRole } from './catalogue-system';

const { Compatible, CompatibleWithYellowFlag, Incompatible } = CompatibilityStatus;

type Chosen = CatalogueSystem | null | undefined;

/** Why a device does not fit a system: the device's family, then what the user has picked. */
export enum IncompatibleCase {
  DEFAULT = 'DEFAULT',
  KD_TO_RT = 'KD_TO_RT',
  HN_OR_LQ_TO_RT = 'HN_OR_LQ_TO_RT',
  HN_OR_LQ_TO_RF_RT = 'HN_OR_LQ_TO_RF_RT',
  KD_TO_RF_RT = 'KD_TO_RF_RT',
  XU_TO_AUX_CONTROL = 'XU_TO_AUX_CONTROL',
  XU_TO_RECEIVER = 'XU_TO_RECEIVER',
  XU_TO_BOILER = 'XU_TO_BOILER',
  HEAT_PUMP = 'HEAT_PUMP',
}

export enum InstallationOverviewType {
  INSTRUCTIONS,
  TEMP_SENSOR_INSTRUCTIONS,
  RADIATOR_THERMOSTAT_INSTRUCTIONS,
  SUPPORT_REQUIRED,
  INSTRUCTIONS_NOT_READY,
}

const definiteInterface = (system: Chosen) =>
  system?.interfaceConfigurations?.length === 1 ? system.interfaceConfigurations[0].interface : undefined;

const enabledInterfaces = (system: Chosen) =>
  (system?.availableInterfaceConfigurations ?? []).filter(({ enabled }) => enabled).map((entry) => entry.interface);

/** The verdict on a system by itself. */
export const selectorVerdict = (system: Chosen): CompatibilityStatus =>
  definiteInterface(system)?.compatibility ?? Incompatible;

function verdictWithBoiler(system: Chosen, boiler: CatalogueSystem): CompatibilityStatus {
  const offered = enabledInterfaces(boiler).map(({ id }) => String(id));
  const common = enabledInterfaces(system).filter(({ id }) => offered.includes(String(id)));
  return common.length > 1 ? CompatibleWithYellowFlag : (common[0]?.compatibility ?? Incompatible);
}

const hasYellowFlag = (system: Chosen, deviceType: string): boolean =>
  !!system?.yellowFlags?.some(
    ({ enabled, devices }) => enabled && (!devices.length || devices.some(({ shortName }) => shortName === deviceType)),
  );

/** The verdict on the whole selection, with the catalogue's warnings for this device type. */
export function overviewVerdict(system: Chosen, boiler: Chosen, deviceType: string): CompatibilityStatus {
  const verdict = boiler && definiteInterface(system) ? verdictWithBoiler(system, boiler) : selectorVerdict(system);
  return verdict === Compatible && hasYellowFlag(system, deviceType) ? CompatibleWithYellowFlag : verdict;
}

export const allYellowFlagsResolved = (instruction: Instruction | undefined): boolean =>
  !instruction || instruction.state === 'YF_RESOLVED';

/** What the overview shows for the main instruction and the verdict on its selection. */
export function overviewType(
  instruction: Instruction | undefined,
  verdict: CompatibilityStatus,
): InstallationOverviewType {
  const whenReady = (type: InstallationOverviewType) =>
    !instruction || instruction.status === 'READY' ? type : InstallationOverviewType.INSTRUCTIONS_NOT_READY;
  if (instruction?.state === 'YF_PRESENT') return InstallationOverviewType.SUPPORT_REQUIRED;
  if (instruction?.instructionType === 'RADIATOR_THERMOSTAT')
    return whenReady(InstallationOverviewType.RADIATOR_THERMOSTAT_INSTRUCTIONS);
  if (instruction?.instructionType === 'TEMP_SENSOR')
    return whenReady(InstallationOverviewType.TEMP_SENSOR_INSTRUCTIONS);
  const fits = verdict === Compatible || (verdict === CompatibleWithYellowFlag && allYellowFlagsResolved(instruction));
  return fits ? whenReady(InstallationOverviewType.INSTRUCTIONS) : InstallationOverviewType.SUPPORT_REQUIRED;
}

const INCOMPATIBLE_CASES: [families: string[], SystemRole, IncompatibleCase][] = [
  [['KD'], SystemRole.RoomThermostat, IncompatibleCase.KD_TO_RT],
  [['KD'], SystemRole.RfRoomThermostat, IncompatibleCase.KD_TO_RF_RT],
  [['HN', 'LQ'], SystemRole.RoomThermostat, IncompatibleCase.HN_OR_LQ_TO_RT],
  [['HN', 'LQ'], SystemRole.RfRoomThermostat, IncompatibleCase.HN_OR_LQ_TO_RF_RT],
  [['XU'], SystemRole.ExternalControl, IncompatibleCase.XU_TO_AUX_CONTROL],
  [['XU'], SystemRole.ExternalReceiver, IncompatibleCase.XU_TO_RECEIVER],
  [['XU'], SystemRole.Boiler, IncompatibleCase.XU_TO_BOILER],
  [['ZP'], SystemRole.Boiler, IncompatibleCase.HEAT_PUMP],
];

export const incompatibleCase = (deviceType: string, system: Chosen): IncompatibleCase =>
  INCOMPATIBLE_CASES.find(
    ([families, role]) => families.includes(deviceFamily(deviceType)) && hasRole(system, role),
  )?.[2] ?? IncompatibleCase.DEFAULT;

/** A control that speaks several interfaces is wired by the one that its boiler understands. */
export const needsBoiler = (system: Chosen): boolean =>
  !hasRole(system, SystemRole.Boiler) && enabledInterfaces(system).length > 1;

/** The system may switch more current than the device can. */
export const hasHighCurrentLimitation = (system: Chosen): boolean =>
  !!definiteInterface(system)?.missingFeatures?.includes(CompatibilityFeature.HighCurrentSupport);
