import type { AppConfig, Config, Environment } from '../src/environments';

/** The address of one edition's page, without a "/" at the end: every address of the operator is built on it. */
export type Origin = string;

/** The default: the phone browser with the second-generation offer, against the operator on this machine. */
export function phoneBrowser(origin: Origin): AppConfig {
  return { environment: phoneBrowserEnvironment(origin), config: phoneBrowserConfig(origin) };
}

function phoneBrowserConfig(origin: Origin): Config {
  const startUpSheets = [`${origin}/base.css`, `${origin}/theme-korvanocom.css`];
  return {
    app: 'mobile-web',
    brand: 'korvanocom',
    locale: 'br',
    langs: ['br', 'en'],
    globalLanguages: [
      { code: 'br', label: 'Português' },
      { code: 'en', label: 'English' },
    ],
    version: '1.0.0',
    createServiceWorker: false,
    customEnvironment: {
      mobileOnStartupCSS: { production: startUpSheets, development: startUpSheets },
    },
  };
}

function phoneBrowserEnvironment(origin: Origin): Environment {
  const operator = `${origin}/op`;
  const sockets = `${operator.replace(/^http/, 'ws')}/sockets`;
  return {
    production: false,
    name: 'sandbox',
    api2Enabled: true,
    cmsHeadlessApiEnabled: false,
    autoScroll: true,
    brandName: 'Korvano',
    brandShortName: 'Korvano',
    snackbarEnabled: true,
    snackbarErrorHttpUrlException: [],
    devAssetsUrl: `${operator}/pictures`,
    customFooter: { web: {}, mobile: {} },
    urls: { casino: 'https://casino.korvano.example/' },
    topLiveEventsLimit: 10,
    timeFilterOptions: [1, 3, 8, 24, 72],
    availableQrTypes: [],
    eBetslipFormat: 'qr',
    earlyCashout: {},
    gameTimeLimitUnit: 'min',
    selfExclusionReminder: { enabled: false, intervalInMinutes: 0 },
    defaultStreamLanguage: 'br',
    googleMapsApiKey: '',
    landingsPickemWebComponentJS: '',
    minimumPoints: 200,
    ladeskContactField: [],
    trubioScriptsUls: { vdd: '', vda: '', cv: '' },
    softnet: { authToken: '' },
    mobile: {},
    web: {},
    mobileApp: { statisticsUrl: '' },
    statscoreWidgetsConfig: {
      preConfigId: '',
      liveConfigId: '',
      liveGroupedConfigId: { match: '', stats: '' },
      mobileApp: { preConfigId: '', liveConfigId: '', appToken: '' },
    },
    gatewaysUrl: {
      userApi: `${operator}/user/`,
      walletApi: `${operator}/wallet/`,
      paymentApi: `${operator}/payment/`,
      sportsBookApi: `${operator}/classic/`,
      sportsBookApi2: `${operator}/offer/`,
      sportsBookApiV2Betslips: `${operator}/betslips/`,
      sportsBookApiV2System: `${operator}/system/`,
      sportsBookResultsCenterApi2: `${operator}/results/`,
      sportsBookWs: `${sockets}/classic`,
      sportsBookWs2: `${sockets}/offer`,
      sportsBookMatchStatsWs2: `${sockets}/statistics`,
      cmsHeadlessApiUrl: `${operator}/headless/`,
      eMoneyApi: '',
      paymentIconApi: '',
      cmsApiUrls: { web: `${operator}/content/`, mobile: `${operator}/content/`, terminal: `${operator}/content/` },
      assetSrcProdApiUrls: {
        web: `${operator}/pictures`,
        mobile: `${operator}/pictures`,
        terminal: `${operator}/pictures`,
      },
    },
    baseUrl: { web: `${origin}/`, mobile: `${origin}/` },
    cms: { jsonPath: 'json' },
    firebaseConfig: { web: {}, mobile: {} },
    appStore: {},
    playStore: {},
    sftpRepositoryUrl: '',
    sftpAndroidApps: [],
    accountActivationSmsPath: 'account-activation-sms',
    terminal: {
      authorizationGuardModalLoginActive: true,
      balanceLimit: null,
      backendCorrectionDeposit: false,
      barcodeType: 'code128',
      allowPreviewCoupon: false,
      coupon: {
        betslipPrefix: '',
        cashoutPrefix: '',
        brandLinkAddress: '',
        brandLogoScale: 1,
        hasPromoLogo: false,
        printAmountOnCashout: false,
        printCouponNumber: false,
        lifeTimeInDays: 0,
        taxType: '',
      },
      couponCompanyAddress: '',
      couponDate: 'server',
      emoneyCardLoginEnabled: false,
      printLoginInfo: false,
      topDisplayUrl: '',
      usePaymenticonCashout: false,
      virtualSportsFullscreen: false,
    },
    merchant: {
      couponMerchantConfirmation: { enabled: false, preBetLiveTime: 0 },
      merchantBetCopy: '',
      printerMobileDevice: { couponWidth: 0, hasBrandLogo: false },
      requestPayoutConfirmation: false,
    },
  };
}
