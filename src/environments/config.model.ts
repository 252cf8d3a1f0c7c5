import { Registrations } from './registrations.enum';

/** What one edition of the app is: its kind, brand and language. Fixed for the life of the page. */
export interface Config {
  readonly app: AppKind;
  readonly brand: string;
  /** The edition's locale code; "br" stands for Brazilian Portuguese. */
  readonly locale: string;
  readonly langs: readonly string[];
  readonly globalLanguages?: readonly GlobalLanguage[];
  /** The app's own version, dotted numbers. */
  readonly version: string;
  readonly cssVersion?: string;
  readonly customElementsBundleInside?: boolean;
  readonly customElementsProdCmsUrl?: string;
  readonly customElementsDevCmsUrl?: string;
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
  readonly code: string;
  readonly label: string;
}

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
