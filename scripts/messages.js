// Reads and writes the translation files unit by unit. Plain JavaScript, because git runs it on the machine's own Node.
import { readFileSync, writeFileSync } from 'node:fs';

const UNIT = /^ *<unit id="([^"]+)">[^]*?<\/unit>\n/gm;

/** Where browsers break these words in narrow columns and with large text, unless a word joiner (U+2060) follows. */
export const BREAKABLE = /\b(Wi-(?=Fi\b)|[Ee]-(?=[Mm]ail)|\d-(?=GHz\b))/g;

/** @returns {Map<string, string>} The text of each unit, by its id. */
export const readUnits = (/** @type {string} */ file) =>
  new Map(Array.from(readFileSync(file, 'utf8').matchAll(UNIT), ([unit, id]) => [id, unit]));

/** Replaces the units of a file, in the order that the extraction gives them. */
export function writeUnits(/** @type {string} */ file, /** @type {Map<string, string>} */ units) {
  const frame = readFileSync(file, 'utf8').replace(UNIT, '');
  const sorted = [...units.keys()].sort((a, b) => a.localeCompare(b)).map((id) => units.get(id));
  writeFileSync(
    file,
    frame.replace(/^ *<\/file>/m, (end) => sorted.join('') + end),
  );
}

export const isUntranslated = (/** @type {string} */ unit) =>
  /state="initial"|<target\s*\/>|<target><\/target>/.test(unit);
