/** The steps that are reported to the backend, and at which a user can go on later. */
const RESUMABLE = [
  'POWER_CHECK',
  'POWER_FIX',
  'PRESSURE_CHECK',
  'PRESSURE_FIX',
  'FAULT_CODE_CHECK',
  'FAULT_CODE_CONFIRMATION',
  'BOILER_RESET',
  'BOILER_RESET_SUGGESTION',
] as const;

export const SELF_FIX_SCREENS = [...RESUMABLE, 'SELF_FIX_COMPLETED', 'CONTACT_INSTALLER'] as const;

export type SelfFixScreen = (typeof SELF_FIX_SCREENS)[number];
export type SelfFixFlowState = SelfFixScreen | 'BOOK_A_REPAIR';

export const isResumable = (name: string | undefined): name is (typeof RESUMABLE)[number] =>
  RESUMABLE.some((step) => step === name);

/** The four checks, and where "Skip this step" leads from each. */
export const stateSkipMap: Partial<Record<SelfFixScreen, SelfFixScreen>> = {
  POWER_CHECK: 'PRESSURE_CHECK',
  PRESSURE_CHECK: 'FAULT_CODE_CHECK',
  FAULT_CODE_CHECK: 'BOILER_RESET',
  FAULT_CODE_CONFIRMATION: 'BOILER_RESET',
};

/** Whether the user left a check by skipping it. */
export type SkippedChecks = Partial<Record<SelfFixScreen, boolean>>;

export function afterLeaving(step: SelfFixScreen, skipped: boolean, before: SkippedChecks): SkippedChecks {
  if (!stateSkipMap[step]) return before;
  const answersAnew = step === 'FAULT_CODE_CHECK' && !skipped;
  return { ...before, [step]: skipped, ...(answersAnew && { FAULT_CODE_CONFIRMATION: false }) };
}

/** After three skipped checks too little is known of the fault to suggest a reset alone. */
export function stepAfter(step: SelfFixScreen, chosen: SelfFixScreen, skippedOn: SkippedChecks): SelfFixScreen {
  const isLastCheck = step === 'FAULT_CODE_CHECK' || step === 'FAULT_CODE_CONFIRMATION';
  return isLastCheck && Object.values(skippedOn).filter(Boolean).length >= 3 ? 'BOILER_RESET_SUGGESTION' : chosen;
}
