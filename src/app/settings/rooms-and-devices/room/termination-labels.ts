import { TerminationType } from '../../../core/zones/zone';

/** How long manual control lasts that was started on a device. */
export const TERMINATION_LABELS: Record<TerminationType, string> = {
  MANUAL: $localize`Until ended by user`,
  TIMER: $localize`Timer`,
  KIVO_MODE: $localize`Until next automatic change`,
  NEXT_TIME_BLOCK: $localize`Until next time block`,
};
