/**
 * Finds the interface language in a locale or in the page path, and gives the locale and the
 * display name that belong to it. What is not one of the six codes becomes English.
 */
export enum Language {
  de = 'de',
  en = 'en',
  es = 'es',
  fr = 'fr',
  it = 'it',
  nl = 'nl',
}

export const LANGUAGE_LOCALES: Record<Language, string> = {
  de: 'de-DE',
  en: 'en-GB',
  es: 'es-ES',
  fr: 'fr-FR',
  it: 'it-IT',
  nl: 'nl-NL',
};

const asLanguage = (text: string): Language => (text in Language ? (text as Language) : Language.en);

export const languageFromLocale = (locale: unknown): Language =>
  typeof locale === 'string' ? asLanguage(locale.slice(0, 2).toLowerCase()) : Language.en;

/**
 * "/archive/v3/fr/web-view/home" gives "fr". The slash after the code is required, so "/de" alone
 * gives English.
 */
export const languageFromPath = (): Language =>
  asLanguage(/^(?:\/archive\/v[1-9]\d*)?\/(\w\w)\//.exec(location.pathname)?.[1] ?? '');

/** The language's own name for itself: "Deutsch", "English". */
export const languageDisplayName = (language: Language): string =>
  new Intl.DisplayNames([language], { type: 'language' }).of(language) ?? language;
