/** What each quick action does, in a sentence. */
export const QUICK_ACTION_RESULTS = {
  off: $localize`All off: no room heats until you say so`,
  boost: $localize`Boost heating: full power for 30 minutes`,
  schedule: $localize`Resume Schedule: every room follows its schedule again`,
};
