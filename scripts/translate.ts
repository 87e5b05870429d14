// Without arguments: lists the texts that lack a translation. With a JSON file: takes its translations in,
//   { "1028701": ["de", "es", "fr", "it", "nl"], … }
// A key is the beginning of a message's id. Placeholders are written [0], marked-up stretches [1]so[/1]. In place of a
// translation null keeps the one that stands.
import { readFileSync } from 'node:fs';
import { BREAKABLE, isUntranslated, readUnits, writeUnits } from './messages.js';

const LANGUAGES = ['de', 'es', 'fr', 'it', 'nl'];
const KEY_LENGTH = 7;
const TAG = /<(?:ph|pc) id="(\d+)"[^>]*?(\/?)>|<\/pc>/g;
const ENTITIES = { '<': '&lt;', '>': '&gt;', "'": '&apos;', '"': '&quot;', '&': '&amp;' };

const fileOf = (language: string): string => `src/locale/messages.${language}.xlf`;
const sourceOf = (unit: string): string => /<source>([^]*)<\/source>/.exec(unit)![1];

/** The source in the short form, and the markup behind each of its marks. */
function shorten(source: string): { text: string; tags: Map<string, string> } {
  const tags = new Map<string, string>();
  const open: string[] = [];
  let text = source.replace(TAG, (tag, id?: string, isEmpty?: string) => {
    if (id && !isEmpty) open.push(id);
    const mark = id ? `[${id}]` : `[/${open.pop()}]`;
    tags.set(mark, tag);
    return mark;
  });
  for (const [sign, entity] of Object.entries(ENTITIES)) text = text.replaceAll(entity, sign);
  return { text: text.trim().replace(/\s*\n\s*/g, ' '), tags };
}

function translated(unit: string, translation: string): string {
  const source = sourceOf(unit);
  const { text, tags } = shorten(source);
  const lost = [...tags.keys()].find((mark) => !translation.includes(mark));
  // The other forms of a plural may do without the number.
  if (lost && !text.startsWith('{VAR_')) throw new Error(`"${translation}" lacks ${lost}`);
  const target = translation
    .replace(/[&<>'"]/g, (sign) => ENTITIES[sign as keyof typeof ENTITIES])
    // The word joiner keeps the ring on the name's line.
    .replaceAll('kivo°', 'kivo\u2060°')
    .replace(BREAKABLE, '$&\u2060')
    .replace(/\[\/?\d+\]/g, (mark) => {
      if (!tags.has(mark)) throw new Error(`"${text}" has no ${mark}`);
      return tags.get(mark)!;
    });
  const [before, after] = [/^\s/, /\s$/].map((edge) => (edge.test(source) ? ' ' : ''));
  return unit
    .replace(/<segment[^>]*>/, '<segment state="translated">')
    .replace(/<target\s*\/>|<target>[^]*<\/target>/, () => `<target>${before}${target}${after}</target>`);
}

const files = LANGUAGES.map((language) => readUnits(fileOf(language)));
const ids = [...files[0].keys()];

if (process.argv[2]) {
  const given = JSON.parse(readFileSync(process.argv[2], 'utf8')) as Record<string, (string | null)[]>;
  for (const [key, translations] of Object.entries(given)) {
    const [id, ...others] = ids.filter((id) => id.startsWith(key));
    if (!id || others.length) throw new Error(`${key} does not name one message`);
    if (translations.length !== LANGUAGES.length) throw new Error(`${key} needs ${LANGUAGES.join(', ')}`);
    files.forEach((units, index) => {
      const translation = translations[index];
      if (translation !== null) units.set(id, translated(units.get(id)!, translation));
    });
  }
  files.forEach((units, index) => writeUnits(fileOf(LANGUAGES[index]), units));
}

for (const id of ids.filter((id) => files.some((units) => isUntranslated(units.get(id) ?? '')))) {
  const unit = files[0].get(id)!;
  const start = id.slice(0, KEY_LENGTH);
  const key = ids.some((other) => other !== id && other.startsWith(start)) ? id : start;
  const notes = Array.from(unit.matchAll(/<note\b[^>]*>([^<]*)/g), ([, note]) => `  (${note})`).join('');
  console.log(`${key}  ${shorten(sourceOf(unit)).text}${notes}`);
}
