/*
 * Builds the choices offered when the user is asked what was hard about an installation. The state
 * of the flow and the type of the instruction decide which lists apply, and each name in them is
 * then paired with its translated label.
 */
import { isLumoDevice } from '../../../core/devices/device-models';
import { InstructionType } from '../../../core/instructions/instruction';
import { Choice } from '../../../ui-kit/lists/choice-list.component';
import { InstallationSelection } from '../flow/installation-selection';

const LABELS = {
  FINDING_MODEL: $localize`Finding my model`,
  REMOVING_OLD_DEVICE: $localize`Removing the old device`,
  WIRING: $localize`Connecting the wires`,
  BRIDGING: $localize`Deactivating the old control`,
  ADAPTER: $localize`Finding the right adapter`,
  PLACE: $localize`Finding a good place`,
  MOUNTING: $localize`Mounting the device`,
  CALIBRATION: $localize`Calibration`,
  PAIRING: $localize`Pairing`,
  NETWORK: $localize`Connecting to the network`,
  INSTRUCTIONS: $localize`Understanding the instructions`,
};

/** What can be hard about this installation: one list for each kind of work that it has involved. */
export function feedbackCategories(flow: InstallationSelection, type: InstructionType | undefined): Choice<string>[][] {
  const isLumo = isLumoDevice(flow.deviceType());
  const isSensor = type === 'TEMP_SENSOR';
  // Sensor instructions are left out here, so they get the lists about a good place and not those
  // about wiring.
  const isWiredThermostat = flow.isXU() && !isSensor;
  // Each row is tested by itself: several can apply, and when none does the result is an empty
  // array.
  const lists: [applies: boolean, (keyof typeof LABELS)[]][] = [
    [flow.isPreLineLumoDX(), ['REMOVING_OLD_DEVICE', 'ADAPTER', 'MOUNTING', 'CALIBRATION', 'PAIRING']],
    [flow.isLineLumoDX(), ['REMOVING_OLD_DEVICE', 'ADAPTER', 'MOUNTING', 'CALIBRATION', 'NETWORK']],
    [flow.isBoilerDevice(), ['FINDING_MODEL', 'WIRING', 'MOUNTING', 'BRIDGING']],
    [isSensor && !isLumo, ['PLACE', 'MOUNTING', 'PAIRING']],
    [isSensor && isLumo, ['PLACE', 'MOUNTING', 'NETWORK']],
    [type === 'DEFAULT' && isLumo && flow.isZP(), ['FINDING_MODEL', 'WIRING', 'MOUNTING', 'NETWORK']],
    [isWiredThermostat && flow.isRtSystem(), ['FINDING_MODEL', 'REMOVING_OLD_DEVICE', 'WIRING', 'MOUNTING']],
    [isWiredThermostat && flow.isRfRtSystem(), ['FINDING_MODEL', 'BRIDGING', 'WIRING', 'PLACE']],
  ];
  // INSTRUCTIONS ends each list. For sensor instructions on a device that is not Lumo, the fourth
  // row gives PLACE, MOUNTING, PAIRING and then INSTRUCTIONS.
  return lists
    .filter(([applies]) => applies)
    .map(([, names]) => [...names, 'INSTRUCTIONS' as const].map((value) => ({ value, label: LABELS[value] })));
}
