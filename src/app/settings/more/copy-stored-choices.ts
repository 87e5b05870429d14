import { persistedStorage } from '../../base/persisted-storage';

/**
 * The analytics consent and dismissed hints are stored under the account's address, so a new address gets a copy.
 * The originals stay, because the running page reads them until it is loaded anew.
 */
export function copyStoredChoices(from: string, to: string): void {
  const record = persistedStorage.get() ?? {};
  const copies = Object.entries(record).flatMap(([key, value]): [string, unknown][] => {
    // The address begins the key, or follows the id of a home.
    const home = /^\d+\//.exec(key)?.[0] ?? '';
    const rest = key.slice(home.length + from.length);
    return key.startsWith(home + from) && /^(\/|\.analyticsConsentGranted$)/.test(rest)
      ? [[home + to + rest, value]]
      : [];
  });
  persistedStorage.set({ ...record, ...Object.fromEntries(copies) });
}
