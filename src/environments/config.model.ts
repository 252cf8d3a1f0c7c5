import { Brand } from './brand.model';
import { Registrations } from './registrations.enum';

/** What one edition of the app is: its kind, brand and language. Fixed for the life of the page. */
export interface Config extends Brand {
  readonly app: AppKind;
  /** The edition's locale code; "br" stands for Brazilian Portuguese. */
  readonly locale: string;
  readonly langs: readonly string[];
  readonly globalLanguages?: readonly GlobalLanguage[];
  /** The app's own version, dotted numbers. */
  readonly version: string;
  /** Stands in for "{{cssVersion}}" in the paths of the start-up style sheets. */
  readonly cssVersion?: string;
  readonly customElementsBundleInside?: boolean;
  readonly customElementsProdCmsUrl?: string;
  readonly customElementsDevCmsUrl?: string;
  /** By brand; a page without an entry runs without a bundle. */
  readonly elementsBundleUrls: Readonly<Partial<Record<string, ElementsBundles>>>;
  /** Loads the development scripts of the page that embeds the app. */
  readonly devWithVo4?: boolean;
  readonly httpXTestMode?: boolean;
  readonly createServiceWorker?: boolean;
  readonly serviceWorkerPublicPath?: string;
  readonly serviceWorkerScope?: string;
  readonly topDisplayPort?: number;
  readonly bcVisuDisabled?: boolean;
  readonly customEnvironment: CustomEnvironment;
}

/** The kinds of app that one code base is built for. */
export type AppKind =
  | 'web'
  | 'mobile'
  | 'mobile-web'
  | 'mobile-android-app'
  | 'mobile-android-app-google-play'
  | 'mobile-ios-app'
  | 'authorization-bar'
  | 'terminal'
  | 'terminal-top-display'
  | 'tv';

export interface GlobalLanguage {
  /** The language's code, as in `langs`. */
  readonly short: string;
  /** Its name as shown. */
  readonly description: string;
  /** The class name of its flag. */
  readonly fullEn: string;
}

/** Addresses of one script, for development and for production. */
export interface ScriptAddresses {
  readonly dev: string;
  readonly prod: string;
}

/** The web-components bundles of one brand: one for each kind of page, and one for the phone app. */
export type ElementsBundles = Readonly<Partial<Record<AppKind | 'mobile-app', ScriptAddresses>>>;

export interface CustomEnvironment {
  /** The style sheets that stand before the app starts, in load order. */
  readonly mobileOnStartupCSS?: { readonly production: readonly string[]; readonly development: readonly string[] };
  readonly betslip?: { readonly maxNumberOfBets: number };
  readonly overrideAssetsSrcAppName?: string;
  readonly overrideCmsAppType?: string;
  readonly registrationType?: Registrations;
  readonly showVirtualSports?: boolean;
  readonly terminal?: { readonly forcedAutoAuthentication?: boolean };
}
