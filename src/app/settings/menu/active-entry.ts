/** The menu entry whose page lies at this address. Only the page's own segment counts: others have "details" below. */
export const activeEntry = (url: string): string | undefined =>
  /\/settings\/(?:home\/|skills\/)?([^/?#;]+)/.exec(url)?.[1];
