// Fails on styles that Chrome 107 or Safari 16, or every browser, would drop without a word.
import { globSync, readFileSync } from 'node:fs';

const TOO_NEW: Record<string, RegExp> = {
  'colour function': /\b(color-mix|light-dark|ok(lch|lab)|l(ch|ab))\(|\b(rgb|hsl)a?\(\s*from\b/,
  'mathematical function': /(?<![\w.-])(sin|cos|tan|atan2|round|mod|pow|sqrt|abs|sign|linear)\(/,
  unit: /\d([dsl]v[hw]|r?lh)\b/,
  'text decoration': /\btext-decoration: [^;]*\d/,
  wrapping: /\btext-wrap: (no)?wrap\b/,
  selector: /:popover-open|:user-(in)?valid|:nth-child\([^)]* of /,
  rule: /@(scope|starting-style)\b/,
  layout: /\bsubgrid\b|\banchor(-name|\()/,
};

/** The styles without comments and without what `@supports` guards, each line where it was. */
function unguarded(css: string): string {
  const blank = (text: string): string => text.replace(/[^\n]/g, ' ');
  return css.replace(/\/\*[^]*?\*\/|\$\{[^}]*\}/g, blank).replace(/@supports[^{]*\{([^{}]|\{[^{}]*\})*\}/g, blank);
}

function findProblems(css: string): { at: number; problem: string }[] {
  const problems = [];
  const blocks: string[] = [];
  let declared = '';
  for (const { 1: text, 2: end, index } of unguarded(css).matchAll(/([^{};]*)([{};])/g)) {
    const statement = text.trim();
    const at = index + text.length;
    const property = end === '{' ? '' : statement.split(':')[0];
    // An older browser keeps the declaration before, unless a variable hides the fault until it is too late.
    const hasFallback = !!property && property === declared && !/^--|var\(/.test(statement);
    declared = end === ';' ? property : '';
    for (const [kind, pattern] of Object.entries(TOO_NEW)) {
      const found = pattern.exec(statement);
      if (found && !hasFallback) problems.push({ at, problem: `the ${kind} "${found[0]}" needs a fallback` });
    }
    if (end === '{' && blocks.some((block) => !block.startsWith('@'))) problems.push({ at, problem: 'nested rule' });
    // Safari 16 takes it for no turn at all.
    if (statement.includes('transform: rotate(360deg')) problems.push({ at, problem: 'write "rotate: 360deg"' });
    // The compiler makes a selector of it that matches nothing.
    if (statement.includes('):host(')) problems.push({ at, problem: 'write ":host-context(…).x", not "…:host(.x)"' });
    if (end === '{') blocks.push(statement);
    if (end === '}') blocks.pop();
  }
  const hidden = css.indexOf('scrollbar-width: none');
  if (hidden >= 0 && !css.includes('::-webkit-scrollbar'))
    problems.push({ at: hidden, problem: 'a hidden scrollbar needs "::-webkit-scrollbar" as well' });
  return problems;
}

const STYLES_IN = {
  css: /^([^]*)$/dg,
  ts: /(?:\bstyles: \[?|STYLES = )(?:`([^`]*)`|'([^']*)')/dg,
  html: /<style>([^]*?)<\/style>/dg,
};

for (const [ending, pattern] of Object.entries(STYLES_IN))
  for (const file of globSync(`{src,simulator}/**/*.${ending}`)) {
    const source = readFileSync(file, 'utf8');
    for (const match of source.matchAll(pattern)) {
      const group = match[1] === undefined ? 2 : 1;
      for (const { at, problem } of findProblems(match[group])) {
        console.error(`${file}:${source.slice(0, match.indices![group]![0] + at).split('\n').length}: ${problem}`);
        process.exitCode = 1;
      }
    }
  }
