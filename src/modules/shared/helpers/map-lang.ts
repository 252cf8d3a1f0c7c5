/** The language code that the offer knows for the app's locale. */
export function mapLang(locale: string): string {
  return locale === 'br' || locale === 'pt-BR' ? 'pt' : locale;
}

/** The language as documents and outside scripts name it. */
export function languageTag(locale: string): string {
  return locale === 'br' ? 'pt-BR' : locale;
}
