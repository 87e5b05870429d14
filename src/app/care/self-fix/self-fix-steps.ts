/*
 * Describes each screen of the guide as data: its title, its answers or picture, and its buttons.
 * The step component looks a screen up here and passes the chosen target to
 * `SelfFixFlowService.navigateToState`, so the usual paths through the guide are laid down in this
 * table. Skipping follows `stateSkipMap` instead. The texts are translated once, as the module is
 * evaluated, so translations that are loaded at run time must be in place before it is imported.
 */
import { AnswerTile } from '../flow/answer-tiles.component';
import { IncidentOutcome } from '../flow/incident-detection-self-fix.service';
import { SelfFixFlowState, SelfFixScreen } from './self-fix-states';

/** Leads to a state, or ends the incident with an outcome. With neither it closes the flow. */
export interface StepButton {
  label: string;
  isMain?: boolean;
  /**
   * Wins over `outcome` if both are set, as the component tests it first.
   */
  to?: SelfFixFlowState;
  outcome?: IncidentOutcome;
}

/**
 * In this table a step has either tiles or a banner: the checks ask for an answer, and the other
 * screens show a picture.
 */
interface Step {
  title: string;
  /**
   * A tile's value is the state that its answer leads to, so a new answer needs no code outside
   * the table.
   */
  tiles?: AnswerTile<SelfFixFlowState>[];
  banner?: { picture: string; alt: string; width: number };
  buttons: StepButton[];
}

/**
 * The name must match an SVG file in this folder, which the compiler cannot check.
 */
const path = (name: string): string => `assets/images/tendra/self-fix/${name}.svg`;
const banner = (name: string, alt: string, width: number) => ({ picture: path(name), alt, width });
const tile = (label: string, name: string, alt: string, value: SelfFixFlowState) => ({
  label,
  picture: path(name),
  alt,
  value,
});

/**
 * `BOOK_A_REPAIR` is no screen and has no entry in `STEPS`. `navigateToState` hands it to the
 * repair services and returns before it records the step or changes the address.
 */
const getHelp: StepButton = { label: $localize`Get professional help`, to: 'BOOK_A_REPAIR' };
/**
 * Shared by several steps. `BOILER_RESET_SUGGESTION` spreads it into a new object to make it the
 * main button, which leaves this one as it is for the others.
 */
const bookARepair: StepButton = { label: $localize`Book a repair`, to: 'BOOK_A_REPAIR' };
/**
 * The target does more than show the last screen: on the way there `navigateToState` reports the
 * incident as finished and sets `preventBackNavigation`, after which the guard no longer opens the
 * earlier steps.
 */
const completes = (label: string): StepButton => ({ label, isMain: true, to: 'SELF_FIX_COMPLETED' });

/**
 * The `Record` type makes the compiler demand an entry for each screen, so a name added to
 * `SELF_FIX_SCREENS` must be described here, too. A target may still be replaced on leaving a
 * fault code check: with the power, pressure and fault code checks all skipped, `stepAfter` counts
 * 3 and shows `BOILER_RESET_SUGGESTION` instead of `BOILER_RESET`.
 */
export const STEPS: Record<SelfFixScreen, Step> = {
  POWER_CHECK: {
    title: $localize`Check if your boiler is ON`,
    tiles: [
      tile($localize`No, display/light is OFF`, 'boiler-off', $localize`Boiler OFF`, 'POWER_FIX'),
      tile($localize`Yes, display/light is ON`, 'boiler-on', $localize`Boiler ON`, 'PRESSURE_CHECK'),
    ],
    buttons: [getHelp],
  },
  POWER_FIX: {
    title: $localize`It seems like your boiler isn’t powered`,
    banner: banner('switch-on-off', $localize`Boiler ON/OFF Switch`, 325),
    buttons: [completes($localize`Power is now ON`), bookARepair],
  },
  PRESSURE_CHECK: {
    title: $localize`Check if water pressure is right`,
    tiles: [
      tile($localize`Yes, pressure is right`, 'gauge-green', $localize`Gauge Green`, 'FAULT_CODE_CHECK'),
      tile($localize`No, pressure is low`, 'gauge-red', $localize`Gauge Red`, 'PRESSURE_FIX'),
    ],
    buttons: [getHelp],
  },
  PRESSURE_FIX: {
    title: $localize`It seems like the water pressure is low`,
    banner: banner('boiler-refill', $localize`Boiler Refill`, 233),
    buttons: [completes($localize`I’ll top up the pressure`), bookARepair],
  },
  FAULT_CODE_CHECK: {
    title: $localize`Check if a fault code is shown`,
    tiles: [
      tile($localize`Yes, I can see a fault code`, 'fault-code', $localize`Fault Code`, 'FAULT_CODE_CONFIRMATION'),
      tile($localize`No fault code shown`, 'no-fault-code', $localize`No Fault Code`, 'BOILER_RESET'),
    ],
    buttons: [getHelp],
  },
  FAULT_CODE_CONFIRMATION: {
    title: $localize`Check if a fault code is shown`,
    tiles: [
      tile($localize`Yes`, 'yes-checkmark', $localize`Yes`, 'BOILER_RESET'),
      tile($localize`No`, 'no-crossmark', $localize`No`, 'BOILER_RESET_SUGGESTION'),
    ],
    buttons: [getHelp],
  },
  BOILER_RESET: {
    title: $localize`A boiler reset may help`,
    banner: banner('boiler-reset', $localize`Boiler Reset`, 333),
    buttons: [completes($localize`Boiler reset done`), getHelp],
  },
  BOILER_RESET_SUGGESTION: {
    title: $localize`You may need to get your boiler checked`,
    banner: banner('repair', $localize`Boiler Repair`, 233),
    buttons: [
      { ...bookARepair, isMain: true },
      { label: $localize`No thanks, all good`, outcome: 'NO_HELP_NEEDED' },
    ],
  },
  SELF_FIX_COMPLETED: {
    title: $localize`All done for now`,
    banner: banner('woman-on-couch', $localize`Woman on Couch`, 185),
    buttons: [{ label: $localize`Done`, isMain: true }],
  },
  CONTACT_INSTALLER: {
    title: $localize`Please contact an installer`,
    banner: banner('man-with-tools', $localize`Man with tools`, 185),
    buttons: [{ label: $localize`I’ll contact an installer`, isMain: true, outcome: 'REPAIR_REQUESTED' }],
  },
};
