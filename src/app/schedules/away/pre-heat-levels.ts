/** The backends' names of the levels 1 to 4. */
const NAMES = ['OFF', 'ECO', 'BALANCE', 'COMFORT'];

export const PRE_HEAT_LEVELS = [1, 2, 3, 4];

/** 0 for a name that is no level. */
export const preHeatValueOf = (name: string | undefined): number => NAMES.indexOf(name ?? '') + 1;

export const preheatingLevelOf = (level: number): string => NAMES[level - 1] ?? 'OFF';
