export function readCookie(name: string): string | undefined {
  const entry = document.cookie.split('; ').find((cookie) => cookie.startsWith(`${name}=`));
  try {
    return entry && decodeURIComponent(entry.slice(name.length + 1));
  } catch {
    return undefined;
  }
}

/** Scripts of others share their cookies between all hosts of the site. */
function sharedDomain(host = location.hostname): string {
  const labels = host.split('.');
  return labels.length > 2 && /[a-z]$/.test(host) ? labels.slice(1).join('.') : host;
}

export function removeSharedCookie(name: string): void {
  document.cookie = `${name}=; path=/; domain=${sharedDomain()}; expires=Thu, 01 Jan 1970 00:00:01 GMT`;
}
