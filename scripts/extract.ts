// Takes the marked texts into src/locale/. The extraction names every id in every language, so only failures are shown.
import { run } from './run.ts';

const { code, output } = await run('ng extract-i18n');
if (code) console.error(output);
process.exitCode = code;
