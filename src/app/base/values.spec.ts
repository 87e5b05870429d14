/*
 * Pins the helpers of values.ts to fixed results, mostly for inputs that a simpler implementation
 * would get wrong.
 */
import { deepEqual, digestText, largestRemainderRound, normalizeWhitespace, roundToDecimals } from './values';

it('rounds parts so that they add up to the total', () => {
  expect(largestRemainderRound([33.3, 33.3, 33.4], 100)).toEqual([33, 33, 34]);
  // The floors 0, 0 and 9 leave 1 of 10 over. The halves tie at remainder 0.5, and the stable sort
  // gives it to the first.
  expect(largestRemainderRound([0.5, 0.5, 9], 10)).toEqual([1, 0, 9]);
});

it('rounds halves that binary fractions miss', () => {
  expect(roundToDecimals(1.005, 2)).toBe(1.01);
});

it('joins runs of blanks and line breaks', () => {
  expect(normalizeWhitespace('  a \n\n b ')).toBe('a b');
  expect(normalizeWhitespace(5)).toBe('');
});

it('compares records by content', () => {
  expect(deepEqual({ a: [1, { b: null }] }, { a: [1, { b: null }] })).toBe(true);
  // Both have one key with the value undefined, so only the check that the key exists in b tells
  // them apart.
  expect(deepEqual({ a: undefined }, { b: undefined })).toBe(false);
});

it('digests texts', async () => {
  expect(await digestText('abc')).toBe('ungWv48Bz-pBQUDeXa4iI7ADYaOWF3qctBD_YfIAFa0');
  expect(await digestText('abc', 'SHA-1', 'hex')).toBe('a9993e364706816aba3e25717850c26c9cd0d89d');
});
