import { Visitor, parse } from 'rolldown/utils';

/** In narrow columns and with large text, browsers would break these after their hyphen. */
const HYPHENATED = /\b(Wi-(?=Fi\b)|[Ee]-(?=[Mm]ail))/g;
const WORD_JOINER = '\u2060';

/** Puts a word joiner into the words in a script's texts. A subtraction may look like one of them. */
export async function keepWordsWhole(file: string, code: string): Promise<string> {
  if (code.search(HYPHENATED) < 0) return code;
  const texts: { start: number; end: number }[] = [];
  const { program } = await parse(file, code);
  new Visitor({
    Literal: (literal) => void (typeof literal.value === 'string' && texts.push(literal)),
    TemplateElement: (element) => void texts.push(element),
  }).visit(program);
  let end = 0;
  const parts = texts
    .sort((one, other) => one.start - other.start)
    .flatMap((text) => {
      const before = code.slice(end, text.start);
      end = text.end;
      return [before, code.slice(text.start, text.end).replace(HYPHENATED, `$&${WORD_JOINER}`)];
    });
  return [...parts, code.slice(end)].join('');
}
