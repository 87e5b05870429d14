/**
 * Translated names of the two presences that a home can be locked to.
 */
export const PRESENCE_LABELS = {
  HOME: $localize`:Presence|Somebody is at home:Home`,
  AWAY: $localize`:Presence|Nobody is at home:Away`,
};
