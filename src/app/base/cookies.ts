export function readCookie(name: string): string | undefined {
  const entry = document.cookie.split('; ').find((cookie) => cookie.startsWith(`${name}=`));
  try {
    return entry && decodeURIComponent(entry.slice(name.length + 1));
  } catch {
    return undefined;
  }
}

/** Scripts of others share their cookies between all hosts of the site, and choose the domain themselves. */
export function removeSharedCookie(name: string): void {
  for (const labels = location.hostname.split('.'); labels.length; labels.shift())
    document.cookie = `${name}=; path=/; domain=${labels.join('.')}; expires=Thu, 01 Jan 1970 00:00:01 GMT`;
}
