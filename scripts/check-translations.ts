// Fails on an extracted text without translation. The build finds those that were never extracted.
import { readdirSync } from 'node:fs';
import { isUntranslated, readUnits } from './messages.js';

const FOLDER = 'src/locale';

const ids = [...readUnits(`${FOLDER}/messages.xlf`).keys()];
for (const file of readdirSync(FOLDER).filter((name) => /^messages\.\w\w\.xlf$/.test(name))) {
  const units = readUnits(`${FOLDER}/${file}`);
  const lacking = ids.filter((id) => !units.has(id) || isUntranslated(units.get(id)!)).length;
  if (!lacking) continue;
  console.error(`${file}: ${lacking} texts without translation (npm run translate)`);
  process.exitCode = 1;
}
