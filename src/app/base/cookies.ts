import { Language } from './languages';

export function readCookie(name: string): string | undefined {
  const entry = document.cookie.split('; ').find((cookie) => cookie.startsWith(`${name}=`));
  try {
    return entry && decodeURIComponent(entry.slice(name.length + 1));
  } catch {
    return undefined;
  }
}

/** Scripts of others decide themselves whether a cookie belongs to this host alone or to all hosts of the site. */
export function removeCookie(name: string): void {
  const ended = `${name}=; path=/; max-age=0`;
  document.cookie = ended;
  for (const labels = location.hostname.split('.'); labels.length; labels.shift())
    document.cookie = `${ended}; domain=${labels.join('.')}`;
}

/**
 * By this cookie the web server chooses the language where an address names none. Each visit renews it, because Safari
 * forgets after a week what a script has written.
 */
export function rememberLanguage(language = readCookie('language')): void {
  if (language && language in Language) document.cookie = `language=${language}; path=/; max-age=31536000`;
}

const MONITORING = '_dd_s_v2';

/** By it, monitoring would take the next person for this one. */
export function removeMonitoringCookie(): void {
  const remove = (): void => removeCookie(MONITORING);
  remove();
  // Its client may be about to write the cookie, which it does under a lock of the same name.
  navigator.locks?.request(MONITORING, remove).catch(() => undefined);
}
