// Fails on an extracted text without translation, and on one whose words may break where they should not. The build finds
// those that were never extracted.
import { readdirSync } from 'node:fs';
import { BREAKABLE, isUntranslated, readUnits } from './messages.js';

const FOLDER = 'src/locale';

const ids = [...readUnits(`${FOLDER}/messages.xlf`).keys()];
for (const file of readdirSync(FOLDER).filter((name) => /^messages\.\w\w\.xlf$/.test(name))) {
  const units = readUnits(`${FOLDER}/${file}`);
  const fail = (text: string): void => {
    console.error(`${file}: ${text}`);
    process.exitCode = 1;
  };
  const lacking = ids.filter((id) => !units.has(id) || isUntranslated(units.get(id)!)).length;
  if (lacking) fail(`${lacking} texts without translation (npm run translate)`);
  for (const unit of units.values())
    if (unit.search(BREAKABLE) >= 0) fail(`&#x2060; is missing behind a hyphen:\n${unit}`);
}
