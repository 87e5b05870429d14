// Fails on a text without translation, and on one that is marked in the code but was not extracted.
import { readFileSync, readdirSync } from 'node:fs';

const FOLDER = 'src/locale';
const idsOf = (text: string): Set<string> => new Set(Array.from(text.matchAll(/<unit id="([^"]+)"/g), ([, id]) => id));

const source = idsOf(readFileSync(`${FOLDER}/messages.xlf`, 'utf8'));
let problems = 0;
for (const file of readdirSync(FOLDER).filter((name) => /^messages\.\w\w\.xlf$/.test(name))) {
  const text = readFileSync(`${FOLDER}/${file}`, 'utf8');
  const ids = idsOf(text);
  const missing = [...source].filter((id) => !ids.has(id)).length;
  const untranslated = text.match(/state="initial"|<target\s*\/>|<target><\/target>/g)?.length ?? 0;
  if (missing + untranslated) console.error(`${file}: ${missing} missing, ${untranslated} without translation`);
  problems += missing + untranslated;
}
process.exitCode = problems ? 1 : 0;
