const LANGUAGES: Readonly<Partial<Record<string, string>>> = { sr: 'rs', fi: 'en' };

/** The code by which the providers of virtual games know a language. */
export function mapLeapLanguage(language: string): string {
  return LANGUAGES[language] ?? language;
}
