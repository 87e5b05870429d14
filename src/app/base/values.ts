export const isNumber = (value: unknown): value is number => typeof value === 'number' && !Number.isNaN(value);
export const isFiniteNumber = (value: unknown): value is number => Number.isFinite(value);
export const isBoolean = (value: unknown): value is boolean => typeof value === 'boolean';

/** True for an object that is neither a list nor null, which JavaScript calls objects, too. */
export const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && !!value && !Array.isArray(value);

export const normalizeWhitespace = (value: unknown): string =>
  typeof value === 'string' ? value.trim().replace(/\s+/g, ' ') : '';

/** The value, or the limit beyond which it lies. */
export const clamp = (value: number, min: number, max: number): number => Math.min(Math.max(value, min), max);

export function roundToDecimals(value: number, places: number): number {
  const factor = 10 ** places;
  return Math.round((value + Number.EPSILON) * factor) / factor;
}

/** Spreads a whole total over the values, so that the rounded parts add up: 33.3, 33.3, 33.4 of 100 are 33, 33, 34. */
export function largestRemainderRound(values: readonly number[], total: number): number[] {
  const floors = values.map(Math.floor);
  const shortfall = total - floors.reduce((sum, floor) => sum + floor, 0);
  const byRemainder = values.map((value, index) => ({ index, remainder: value - floors[index] }));
  byRemainder.sort((a, b) => b.remainder - a.remainder);
  for (const { index } of byRemainder.slice(0, Math.max(0, shortfall))) floors[index]++;
  return floors;
}

/** A copy of plain data. Dates come back as texts. */
export const deepCopy = <T>(value: T): T => (value === undefined ? value : (JSON.parse(JSON.stringify(value)) as T));

export function deepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b || Array.isArray(a) !== Array.isArray(b)) return false;
  const keys = Object.keys(a);
  return (
    keys.length === Object.keys(b).length &&
    keys.every((key) => key in b && deepEqual((a as Record<string, unknown>)[key], (b as Record<string, unknown>)[key]))
  );
}

export const base64UrlEncode = (bytes: string): string =>
  btoa(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '');

export async function digestText(
  text: string,
  algorithm: 'SHA-1' | 'SHA-256' = 'SHA-256',
  format: 'base64' | 'hex' = 'base64',
): Promise<string> {
  const bytes = new Uint8Array(await crypto.subtle.digest(algorithm, new TextEncoder().encode(text)));
  return format === 'hex'
    ? Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('')
    : base64UrlEncode(String.fromCharCode(...bytes));
}
