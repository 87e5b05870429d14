/**
 * Features whose pages do not exist yet. A row or button that leads into one is left out while it is listed here; the
 * feature removes its line, and the compiler then names the places to open up.
 */
export const UNRELEASED = {
  acInstallation: true,
};
