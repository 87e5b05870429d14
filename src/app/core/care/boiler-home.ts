import { asNumber, storedItem } from '../../base/stored-item';

/** The home that the stored boiler belongs to. The boiler's record outlives a change of home or user. */
export const boilerHomeId = storedItem('local', 'xp-boilerDataHomeId', asNumber);
