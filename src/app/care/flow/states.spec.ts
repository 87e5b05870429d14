/*
 * Checks the rules of both flows as plain functions, without rendering a screen: which diagnosis
 * screen the answers allow, what verdict they lead to, and where a series of choices in the guide
 * ends.
 */
import { reachableScreen, verdictOn } from '../incident/incident-states';
import { SelfFixScreen, SkippedChecks, afterLeaving, stateSkipMap, stepAfter } from '../self-fix/self-fix-states';

// CONFIRMATION without answers falls back to the first question, which is heating where the home
// has no hot water. One answer of false is enough to reach it, even with the other question open.
it.each([
  ['NONSENSE', undefined, true, 'INFORMATION'],
  ['BOOK_A_REPAIR', undefined, true, 'INFORMATION'],
  ['CONFIRMATION', undefined, true, 'HOT_WATER_DIAGNOSIS'],
  ['CONFIRMATION', undefined, false, 'HEATING_DIAGNOSIS'],
  ['CONFIRMATION', { hasHotWater: true }, true, 'HEATING_DIAGNOSIS'],
  ['CONFIRMATION', { hasHotWater: false }, true, 'CONFIRMATION'],
  ['CONFIRMATION', { hasHeating: false }, false, 'CONFIRMATION'],
  ['HEATING_DIAGNOSIS', undefined, true, 'HOT_WATER_DIAGNOSIS'],
  ['HEATING_DIAGNOSIS', undefined, false, 'HEATING_DIAGNOSIS'],
  ['USER_EXPLANATION', undefined, true, 'USER_EXPLANATION'],
])('leads from %s with the answers %j (hot water: %s) to %s', (name, answers, homeHasHotWater, screen) => {
  expect(reachableScreen(name, answers, homeHasHotWater)).toBe(screen);
});

// The second and third rows differ only in the heat pump, which rules out the guide.
it.each([
  [{ hasHotWater: true, hasHeating: true }, true, 'FALSE_ALARM'],
  [{ hasHotWater: true, hasHeating: false }, false, 'SELF_FIX'],
  [{ hasHotWater: true, hasHeating: false }, true, 'NO_SELF_FIX'],
  [{ hasHotWater: false }, false, 'NO_SELF_FIX'],
])('takes %j (heat pump: %s) for %s', (answers, hasHeatPump, verdict) => {
  expect(verdictOn(answers, hasHeatPump)).toBe(verdict);
});

// A row holds the choices from POWER_CHECK on, the checks already skipped, and the screen expected
// at the end. A choice other than skip names the next screen itself.
it.each<[(SelfFixScreen | 'skip')[], SkippedChecks, SelfFixScreen]>([
  [['skip', 'skip', 'skip'], {}, 'BOILER_RESET_SUGGESTION'],
  [['skip', 'skip', 'FAULT_CODE_CONFIRMATION', 'skip'], {}, 'BOILER_RESET_SUGGESTION'],
  [['skip', 'FAULT_CODE_CHECK', 'skip'], {}, 'BOILER_RESET'],
  // The user has come back from both questions about the fault code.
  [['skip', 'skip', 'BOILER_RESET'], { FAULT_CODE_CHECK: true, FAULT_CODE_CONFIRMATION: true }, 'BOILER_RESET'],
  [['skip', 'skip'], { FAULT_CODE_CHECK: true }, 'FAULT_CODE_CHECK'],
])('leads through %j, after the skips %j, to %s', (choices, skippedOn, end) => {
  let step: SelfFixScreen = 'POWER_CHECK';
  for (const choice of choices) {
    // The record of skips is updated first, because stepAfter chooses the next screen by it.
    skippedOn = afterLeaving(step, choice === 'skip', skippedOn);
    // The assertion holds only for steps with an entry in stateSkipMap, so a row may skip only at
    // those.
    step = stepAfter(step, choice === 'skip' ? stateSkipMap[step]! : choice, skippedOn);
  }
  expect(step).toBe(end);
});
