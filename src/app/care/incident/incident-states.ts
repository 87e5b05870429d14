import { Diagnosis } from '../../core/care/care';

export const INCIDENT_SCREENS = [
  'INFORMATION',
  'HOT_WATER_DIAGNOSIS',
  'HEATING_DIAGNOSIS',
  'CONFIRMATION',
  'USER_EXPLANATION',
] as const;

export type IncidentScreen = (typeof INCIDENT_SCREENS)[number];
export type IncidentDetectionFlowState = IncidentScreen | 'BOOK_A_REPAIR';

/** The screen that an address leads to: its own, or the question that has to be answered first. */
export function reachableScreen(
  name: string,
  answers: Diagnosis | undefined,
  homeHasHotWater: boolean,
): IncidentScreen {
  const wanted = INCIDENT_SCREENS.find((screen) => screen === name) ?? 'INFORMATION';
  if (wanted !== 'CONFIRMATION' && wanted !== 'HEATING_DIAGNOSIS') return wanted;
  if (!answers && homeHasHotWater) return 'HOT_WATER_DIAGNOSIS';
  const isComplete = answers?.hasHotWater === false || answers?.hasHeating !== undefined;
  return isComplete ? wanted : 'HEATING_DIAGNOSIS';
}

/** The guide is about boilers, and a home without hot water as well needs a professional. */
export function verdictOn(answers: Diagnosis | undefined, hasHeatPump: boolean) {
  if (answers?.hasHeating) return 'FALSE_ALARM';
  return answers?.hasHotWater === false || hasHeatPump ? 'NO_SELF_FIX' : 'SELF_FIX';
}
