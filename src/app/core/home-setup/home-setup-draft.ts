import { asJson, storedItem } from '../../base/stored-item';
import { Geolocation, HomeAddress } from '../home/home';

export interface HomeSetupDraft {
  homeName: string;
  hasSetHomeName: boolean;
  address: HomeAddress;
  geolocation?: Geolocation;
}

/** What was typed outlives a reload of the page. */
export const homeSetupDraft = storedItem('session', 'homeSetupDraft', asJson<HomeSetupDraft & { userId?: string }>());
