import { asJson, storedItem } from '../../base/stored-item';
import { Geolocation, HomeAddress } from '../home/home';

export interface HomeSetupDraft {
  homeName: string;
  hasSetHomeName: boolean;
  address: HomeAddress;
  geolocation?: Geolocation;
}

/** What was typed outlives a reload of the page and the end of the session. It shows to nobody but its user. */
export const homeSetupDraft = storedItem('session', 'homeSetupDraft', asJson<HomeSetupDraft & { userId?: string }>());
