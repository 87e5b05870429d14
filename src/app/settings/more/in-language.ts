import { Language } from '../../base/languages';

/** The same address in another language. The language is the first segment, or follows the prefix of an archive. */
export const inLanguage = (address: string, language: Language): string =>
  address.replace(/^((?:\/archive\/v[1-9]\d*)?)\/[^/?#]*/, `$1/${language}`);
