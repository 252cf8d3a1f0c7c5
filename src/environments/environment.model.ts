/** The deployment of one edition: addresses, feature switches, shop settings. Fixed for the life of the page. */
export interface Environment {
  readonly production: boolean;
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
  readonly urls: { readonly casino: string };
  readonly topLiveEventsLimit: number;
  readonly timeFilterOptions: readonly number[];
  /** The `QrTypes` values this build accepts. */
  readonly availableQrTypes: readonly string[];
  readonly betslipTaxPresentation?: Readonly<Record<string, string>>;
  readonly eBetslipFormat: string;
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
  readonly sportsSidebarMatchesLimit?: number;
  readonly sportsSidebarRefreshMatchesFromLocalStorage?: boolean;
  readonly epsonDeviceConnectPortHttps?: boolean;
  readonly statscoreWidgetsConfig: StatscoreWidgetsConfig;
  readonly gatewaysUrl: GatewaysUrl;
  readonly baseUrl: { readonly web: string; readonly mobile: string };
  readonly cms: CmsSettings;
  readonly appsFlyer?: { readonly enabled: boolean; readonly config?: Readonly<Record<string, unknown>> };
  readonly firebaseConfig: { readonly web: FirebaseOptions; readonly mobile: FirebaseOptions };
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

/** What the two footers show; its owner says which fields it reads. */
export type CustomFooter = Readonly<Record<string, unknown>>;
/** The options of the push and remote-configuration service; empty without keys. */
export type FirebaseOptions = Readonly<Record<string, string>>;
/** One base address for each family of app kinds. */
export type AddressByFamily = Readonly<Partial<Record<'web' | 'mobile' | 'terminal', string>>>;

/** The access token, and the height of the preloader for each visualisation configuration. */
export interface SoftnetSettings {
  readonly authToken: string;
  readonly [configuration: string]: string | { readonly height: number };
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
  readonly barcodeType: string;
  readonly allowPreviewCoupon: boolean;
  readonly coupon: CouponSettings;
  readonly couponCompanyAddress: string;
  readonly couponDate: string;
  readonly emoneyCardLoginEnabled: boolean;
  readonly printLoginInfo: boolean;
  readonly topDisplayDefault?: string;
  readonly topDisplayUrl: string;
  readonly usePaymenticonCashout: boolean;
  readonly virtualSportsFullscreen: boolean;
}

export interface CouponSettings {
  readonly betslipPrefix: string;
  readonly cashoutPrefix: string;
  readonly brandLinkAddress: string;
  readonly brandLogoScale: number;
  readonly hasPromoLogo: boolean;
  readonly printAmountOnCashout: boolean;
  readonly printCouponNumber: boolean;
  readonly lifeTimeInDays: number;
  readonly taxType: string;
}

export interface MerchantSettings {
  readonly couponMerchantConfirmation: { readonly enabled: boolean; readonly preBetLiveTime: number };
  readonly merchantBetCopy: string;
  readonly printerMobileDevice: { readonly couponWidth: number; readonly hasBrandLogo: boolean };
  readonly requestPayoutConfirmation: boolean;
}
