/** How a value is written as text. An unreadable text reads as absent. */
export interface Codec<T> {
  read(text: string): T | undefined;
  write(value: T): string;
}

export const asText: Codec<string> = { read: (text) => text, write: (value) => value };
export const asFlag: Codec<boolean> = { read: (text) => text === '1', write: (value) => (value ? '1' : '0') };
export const asNumber: Codec<number> = {
  read: (text) => (text.trim() && Number.isFinite(Number(text)) ? Number(text) : undefined),
  write: String,
};
export const asDate: Codec<Date> = {
  read: (text) => (Number.isNaN(Date.parse(text)) ? undefined : new Date(text)),
  write: (value) => value.toISOString(),
};
export const asJson = <T>(): Codec<T> => ({
  read: (text) => (JSON.parse(text) as T | null) ?? undefined,
  write: (value) => JSON.stringify(value),
});

export interface StoredItem<T> {
  readonly key: string;
  get(): T | undefined;
  set(value: T): void;
  remove(): void;
}

/**
 * How the names of those items of local storage begin that stay when a session ends. Whoever signs in again finds what was
 * chosen and seen on this device, and the phone's web views go on telling each other what has changed. The token is removed
 * by itself, because it may already be the next person's.
 */
const LASTING_ITEMS = [
  'BANNER_',
  'GOD_MODE',
  'SALES_',
  'backendAccess',
  'bannerLast',
  'dev-',
  'freshLogin',
  'homeGeneration',
  'ignoredMounting',
  'iterable-last',
  'lastFeedback',
  'lastOverlay',
  'lastUsed',
  'native',
  'ngStorage-token',
  'persistedStorage',
  'promotions',
  'showLogs',
  'showStackRouter',
  'showUnsupportedBrowserMessage',
  'startZones',
  'trigger',
  'unsupportedBrowser',
  'vlmInstallation',
  'xp-boilerData',
] as const;

/** A key that is not listed goes with its person, as the codes of a device do that is being added. */
export type LocalKey = `${(typeof LASTING_ITEMS)[number]}${string}` | `registrationInfo-${string}`;

/** Everything else in local storage, also what outside scripts keep there under names of their own. */
export function removePersonalItems(): void {
  for (const key of Object.keys(localStorage))
    if (!LASTING_ITEMS.some((name) => key.startsWith(name))) localStorage.removeItem(key);
}

/** One item of the browser's storage. Every key is declared once, beside the code that owns it. */
export function storedItem<T>(area: 'local', key: LocalKey, codec: Codec<T>): StoredItem<T>;
export function storedItem<T>(area: 'session', key: string, codec: Codec<T>): StoredItem<T>;
export function storedItem<T>(area: 'local' | 'session', key: string, codec: Codec<T>): StoredItem<T> {
  const storage = (): Storage => (area === 'local' ? localStorage : sessionStorage);
  return {
    key,
    get() {
      const text = storage().getItem(key);
      if (text === null) return undefined;
      try {
        return codec.read(text);
      } catch {
        return undefined;
      }
    },
    set: (value) => storage().setItem(key, codec.write(value)),
    remove: () => storage().removeItem(key),
  };
}

/** Keeps what the page can do without. A full storage must not stop what is under way, and an old value would mislead. */
export function keepIfPossible<T>(item: StoredItem<T>, value: T): void {
  try {
    item.set(value);
  } catch {
    item.remove();
  }
}
