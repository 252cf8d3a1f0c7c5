import type { Config, GlobalLanguage } from '@environments';

/** Where the app runs; not every language has a site for each. */
export type Surroundings = 'browser' | 'android' | 'ios';

export interface LanguageOption {
  readonly code: string;
  readonly name: string;
  /** The class of its flag. */
  readonly flag?: string;
}

const SITES_ON_IOS = ['pl', 'tr', 'sr', 'me', 'hu'];
const DOWNLOAD_PAGES_ON_IOS = ['en', 'de'];

/** How a language is shown. A code that only the content service offers has no name. */
export function describeLanguage(code: string, { langs, globalLanguages = [] }: Config): LanguageOption {
  const isMeant = ({ short }: GlobalLanguage): boolean => unify(short) === unify(code);
  const offered = globalLanguages.filter(({ short }) => langs.includes(short));
  return { code, name: offered.find(isMeant)?.description ?? '', flag: globalLanguages.find(isMeant)?.fullEn };
}

/** The page below the operator's site that a language leads to: the site itself, or where to get the app in it. */
export function getLanguagePath(code: string, surroundings: Surroundings): string | undefined {
  const site = `${code}/`;
  const downloadPage = `${code}/download-mobile-app`;
  switch (surroundings) {
    case 'browser':
      return site;
    case 'android':
      return code === 'hu' ? undefined : downloadPage;
    case 'ios':
      return SITES_ON_IOS.includes(code) ? site : DOWNLOAD_PAGES_ON_IOS.includes(code) ? downloadPage : undefined;
  }
}

/** Serbian and Montenegrin are one edition. */
function unify(code: string): string {
  return code === 'sr' ? 'me' : code;
}
