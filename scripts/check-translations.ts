// Fails on an extracted text without translation, and on one whose words may break where they should not. The build finds
// those that were never extracted.
import { readdirSync } from 'node:fs';
import { BREAKABLE, isUntranslated, readUnits } from './messages.js';

const FOLDER = 'src/locale';

const fail = (text: string): void => {
  console.error(text);
  process.exitCode = 1;
};

const sources = readUnits(`${FOLDER}/messages.xlf`);
for (const unit of sources.values())
  if (unit.search(BREAKABLE) >= 0)
    fail(`An English text lacks &#x2060; behind a hyphen. Add it in the code, then npm run i18n:\n${unit}`);

for (const file of readdirSync(FOLDER).filter((name) => /^messages\.\w\w\.xlf$/.test(name))) {
  const units = readUnits(`${FOLDER}/${file}`);
  const lacking = [...sources.keys()].filter((id) => !units.has(id) || isUntranslated(units.get(id)!)).length;
  if (lacking) fail(`${file}: ${lacking} texts without translation (npm run translate)`);
  for (const unit of units.values())
    if (unit.replace(/<source>[^]*<\/source>/, '').search(BREAKABLE) >= 0)
      fail(`${file}: &#x2060; is missing behind a hyphen:\n${unit}`);
}
