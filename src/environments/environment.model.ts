import type { BarcodeType } from '@modules/shared/enums/barcode-type.enum';
import type { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import type {
  CouponBetslipPrefix,
  CouponCashoutPrefix,
  CouponTaxType,
  DatePrintingOptions,
} from '@modules/shared/enums/coupon-settings.enum';
import type { QrTypes } from '@modules/shared/enums/qr-types.enum';

/** The deployment of one edition: addresses, feature switches, shop settings. Fixed for the life of the page. */
export interface Environment {
  readonly production: boolean;
  /** "production" takes pictures from the production address. */
  readonly name: string;
  /** On: the second-generation offer API and its sockets. */
  readonly api2Enabled: boolean;
  readonly cmsHeadlessApiEnabled: boolean;
  readonly cache?: boolean;
  readonly autoScroll?: boolean;
  readonly brandName: string;
  readonly brandShortName: string;
  readonly snackbarEnabled?: boolean;
  readonly snackbarErrorHttpUrlException?: readonly string[];
  /** Query parameter → cookie: copied at the start. */
  readonly cookiesFromUrlMap?: Readonly<Record<string, string>>;
  readonly cookiesDomain?: string;
  readonly customExternalRedirectionMap?: Readonly<Record<string, string>>;
  readonly devAssetsUrl: string;
  readonly multiDomain?: boolean;
  readonly disableTermsConfirmationModal?: boolean;
  readonly disableLimitsSuccessModal?: boolean;
  readonly promotionRestrictionEnabled?: boolean;
  readonly betOnActionFreeToPlayEnabled?: boolean;
  readonly breadcrumbCssInBody?: boolean;
  readonly carouselLocation?: string;
  readonly canonicalLinkOnMobilePointsToWeb?: boolean;
  readonly appendAlternateLinkPointsToMobilePageOnNavigationEnd?: boolean;
  readonly customFooter: { readonly web: CustomFooter; readonly mobile: CustomFooter };
  /** The operator's other sites, each with a "/" at its end, and those of its partners. */
  readonly urls: {
    readonly casino: string;
    readonly statistics: string;
    readonly affiliates: string;
    readonly blog: string;
    /** The provider of bets on single players. Only messages from its origin are heard. */
    readonly playerProps: string;
  };
  readonly topLiveEventsLimit: number;
  readonly timeFilterOptions: readonly number[];
  /** The scanned codes this build accepts; any other one is read as a bet's. */
  readonly availableQrTypes: readonly QrTypes[];
  /** Tax country → how the stake's tax is shown: 0 as it is, 1 without its field. */
  readonly betslipTaxPresentation?: Readonly<Record<string, number>>;
  /** 0 JSON, 1 text. */
  readonly eBetslipFormat: number;
  readonly earlyCashout: { readonly allowLowerCashoutThenStake?: boolean };
  readonly gameTimeLimitUnit: string;
  readonly selfExclusionReminder: { readonly enabled: boolean; readonly intervalInMinutes: number };
  readonly countriesWithLimitedAccessToStreams?: readonly string[];
  readonly defaultStreamLanguage: string;
  readonly abiosgamingWidgetClientName?: string;
  readonly googleMapsApiKey: string;
  readonly landingsPickemWebComponentJS: string;
  readonly minimumPoints: number;
  readonly ladeskContactField: readonly string[];
  readonly trubioScriptsUls: { readonly vdd: string; readonly vda: string; readonly cv: string };
  readonly softnet: SoftnetSettings;
  readonly mobile: {
    readonly matchDetailsDefaultLabelIsVizu?: boolean;
    readonly blockVirtualSportsForGuests?: boolean;
  };
  readonly web: { readonly blockVirtualSportsForGuests?: boolean };
  readonly mobileApp: { readonly statisticsUrl: string };
  readonly sportsSidebarLeaguesLimitEnabled?: boolean;
  readonly sportsSidebarLeaguesLimit?: number;
  readonly sportsSidebarMatchesLimitEnabled?: boolean;
  readonly sportsSidebarMatchesLimit: number;
  readonly sportsSidebarRefreshMatchesFromLocalStorage?: boolean;
  readonly epsonDeviceConnectPortHttps?: boolean;
  readonly statscoreWidgetsConfig: StatscoreWidgetsConfig;
  /** The scripts of outside providers: of the statistics widgets, the live video player, the boosted odds, the maps, and the fan page. */
  readonly providerScripts: {
    readonly statscore: string;
    readonly geniusLivePlayer: string;
    readonly betBooster: string;
    readonly maps: string;
    readonly cmsElements: string;
  };
  /** By brand. The provider of boosted odds has nothing for a brand without one. */
  readonly betBoosterKeys: Readonly<Record<string, string>>;
  /** The pages of outside providers: of the animation of a match, and of e-sports widgets. Only messages from the latter's origin are heard. */
  readonly providerFrames: { readonly animation: string; readonly esports: string };
  /** The operator's legal name and postal address. */
  readonly companyAddress: string;
  /** The support's mailbox. */
  readonly supportEmail?: string;
  /** Who helps players that want to play less: the support, and the registers that shut them out everywhere. */
  readonly responsibleGaming: {
    readonly email: string;
    /** For players under the rules of the United Kingdom, as the register is. */
    readonly emailUk: string;
    readonly ukRegister: string;
    readonly nationalRegister: string;
  };
  /** Who opens the live chat is told to this address, which ends in "/". */
  readonly chatLogUrl?: string;
  /** One for each brand. */
  readonly liveChats: readonly LiveChatSettings[];
  readonly gatewaysUrl: GatewaysUrl;
  readonly baseUrl: { readonly web: string; readonly mobile: string };
  /** The operator's sites for visitors whom this one can't serve. */
  readonly otherSites: {
    readonly international: SiteSettings;
    readonly polish: SiteSettings & { readonly name: string };
  };
  readonly cms: CmsSettings;
  readonly appsFlyer?: { readonly enabled: boolean; readonly config?: Readonly<Record<string, unknown>> };
  readonly firebaseConfig: { readonly web: FirebaseOptions; readonly mobile: FirebaseOptions };
  /** Where an edition without keys for that service reads its remote values. */
  readonly remoteConfigUrl?: string;
  readonly appStore: Readonly<Record<string, string>>;
  readonly playStore: Readonly<Record<string, string>>;
  readonly sftpRepositoryUrl: string;
  readonly sftpAndroidApps: readonly string[];
  readonly accountActivationSmsPath: string;
  readonly registrationShortCompletionEnabled?: boolean;
  readonly biometricAuthEnabled?: boolean;
  readonly biometricAuthClientId?: string;
  readonly pinAuthEnabled?: boolean;
  readonly webauthnEnabled?: boolean;
  readonly terminal: TerminalSettings;
  readonly merchant: MerchantSettings;
}

/** Which texts of the content file "footer" stand below which pages. */
export interface CustomFooter {
  readonly routes: readonly CustomFooterRoute[];
  /** Content key → the key whose text stands in for an empty one. */
  readonly replaceEmptyContentWith: Readonly<Record<string, string>>;
  /** The content keys that stay while a page takes its title from an SEO extra. */
  readonly seoExtrasVisibleContent: readonly string[];
}

export interface CustomFooterRoute {
  /** An address, or "/**" for every one. */
  readonly path: string;
  readonly pathMatch?: string;
  readonly content: readonly string[];
}

/** The options of the push and remote-configuration service; empty without keys. */
export type FirebaseOptions = Readonly<Record<string, string>>;
/** One base address for each family of app kinds. */
export type AddressByFamily = Readonly<Partial<Record<'web' | 'mobile' | 'terminal', string>>>;

/** The tracker's access token, for the phone app, and the height in pixels of each of its layouts. */
export interface SoftnetSettings {
  readonly authToken: string;
  readonly webConfig: { readonly height: number };
  readonly tvConfigSmall: { readonly height: number };
  readonly tvConfig: { readonly height: number };
}

export interface LiveChatSettings {
  /** Under which its script is registered. */
  readonly name: string;
  readonly chatScriptUrl: string;
  /** The provider's button for visitors who are signed out. */
  readonly chatId: string;
  readonly loggedInChatId: string;
}

export interface StatscoreWidgetsConfig {
  readonly preConfigId: string;
  readonly liveConfigId: string;
  readonly liveGroupedConfigId: { readonly match: string; readonly stats: string };
  readonly mobileApp: { readonly preConfigId: string; readonly liveConfigId: string; readonly appToken: string };
}

/** Base addresses, joined with relative paths by plain concatenation: each ends as its readers expect. */
export interface GatewaysUrl {
  readonly userApi: string;
  readonly walletApi: string;
  readonly paymentApi: string;
  readonly sportsBookApi: string;
  readonly sportsBookApi2: string;
  /** Set: betslip and bet requests take the newer form. */
  readonly sportsBookApiV2Betslips: string;
  readonly sportsBookApiV2System: string;
  readonly sportsBookResultsCenterApi2: string;
  readonly sportsBookWs: string;
  readonly sportsBookWs2: string;
  readonly sportsBookMatchStatsWs2: string;
  readonly cmsHeadlessApiUrl: string;
  readonly eMoneyApi: string;
  readonly paymentIconApi: string;
  readonly cmsApiUrls: AddressByFamily;
  readonly assetSrcProdApiUrls: AddressByFamily;
}

export interface SiteSettings {
  readonly domain: string;
  /** Where its pages begin, without "/" at the end. */
  readonly address: string;
}

export interface CmsSettings {
  /** The folder of the content files, below the content base and the locale. */
  readonly jsonPath: string;
  readonly privacyPolicyUrl?: string;
  readonly termsAndConditionsUrl?: string;
  readonly responsibleGamingUrl?: string;
  readonly supportUrl?: string;
}

export interface TerminalSettings {
  readonly authorizationGuardModalLoginActive: boolean;
  readonly balanceLimit: number | null;
  readonly backendCorrectionDeposit: boolean;
  readonly barcodeType: BarcodeType;
  readonly allowPreviewCoupon: boolean;
  readonly coupon: CouponSettings;
  readonly couponCompanyAddress: string;
  readonly couponDate: DatePrintingOptions;
  readonly emoneyCardLoginEnabled: boolean;
  readonly printLoginInfo: boolean;
  /** The host name of the shops' network printer, for devices that were told no other one. */
  readonly printerDefaultIp: string;
  /** "lottery", "tv2", or anything else for the carousel. */
  readonly topDisplayDefault?: string;
  /** An address, or a path on the page's own origin. */
  readonly topDisplayUrl: string;
  /** On these hosts the second screen's page stands beside that of the first, whatever the address says. */
  readonly topDisplayHosts?: { readonly test: string; readonly development: string };
  /** With which the emulated terminal of a developer signs: an RSA key in PEM form. */
  readonly developmentKey?: string;
  readonly usePaymenticonCashout: boolean;
  readonly virtualSportsFullscreen: boolean;
}

export interface CouponSettings {
  /** Stands before a bet's code on the coupon. */
  readonly betslipPrefix: CouponBetslipPrefix;
  readonly cashoutPrefix: CouponCashoutPrefix;
  /** "current" prints the page's host name. */
  readonly brandLinkAddress: string;
  readonly brandLogoScale: number;
  readonly hasPromoLogo: boolean;
  readonly printAmountOnCashout: boolean;
  readonly printCouponNumber: boolean;
  readonly lifeTimeInDays: number;
  readonly taxType: CouponTaxType;
}

export interface MerchantSettings {
  /** Coupons need a cashier's confirmation; `preBetLiveTime` in milliseconds from their creation. */
  readonly couponMerchantConfirmation: { readonly enabled: boolean; readonly preBetLiveTime: number };
  readonly merchantBetCopy: BetCopyTypes;
  readonly printerMobileDevice: { readonly couponWidth: number; readonly hasBrandLogo: boolean };
  readonly requestPayoutConfirmation: boolean;
  /** With which cashiers' phones are mapped, and sign in the phone app: RSA keys in PEM form. */
  readonly phonePublicKey?: string;
  readonly phonePrivateKey?: string;
  /** With which encrypted sign-ins of cashiers are read: an AES key as a JSON Web Key, and the text that each begins with. */
  readonly loginPayload?: { readonly key: string; readonly initialisationText: string };
}
