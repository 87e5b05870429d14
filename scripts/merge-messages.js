// Git's merge driver for the translation files: each message follows the branch that changed it.
import { isUntranslated, readUnits, writeUnits } from './messages.js';

const [baseFile, ourFile, theirFile] = process.argv.slice(2);
const [base, ours, theirs] = [baseFile, ourFile, theirFile].map(readUnits);

function merge(id) {
  const [before, our, their] = [base.get(id), ours.get(id), theirs.get(id)];
  // A message that one branch dropped may have a new user in the other. The next extraction decides.
  if (!our || !their) return our ?? their;
  if (isUntranslated(our) !== isUntranslated(their)) return isUntranslated(our) ? their : our;
  return our === before ? their : our;
}

writeUnits(ourFile, new Map([...ours.keys(), ...theirs.keys()].map((id) => [id, merge(id)])));
