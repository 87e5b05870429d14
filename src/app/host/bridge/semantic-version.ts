/**
 * Reads version texts of one to three numbers and compares them part by part.
 */
export interface SemanticVersion {
  major: number;
  minor: number;
  patch: number;
}

export const NATIVE_VERSION_FORMAT = /^\d+(\.\d+){0,2}$/;

/** "7.44" is 7.44.0. A text with anything but numbers and dots is no version. */
export function parseVersionString(text: string | null | undefined): SemanticVersion | null {
  if (!text || !NATIVE_VERSION_FORMAT.test(text)) return null;
  const [major, minor = 0, patch = 0] = text.split('.').map(Number);
  return { major, minor, patch };
}

/**
 * The first part that differs decides: 7.44.0 against 7.5.0 gives 44 - 5 = 39, so the minimum is
 * reached.
 */
export const reachesVersion = (version: SemanticVersion, minimum: SemanticVersion): boolean =>
  (version.major - minimum.major || version.minor - minimum.minor || version.patch - minimum.patch) >= 0;
