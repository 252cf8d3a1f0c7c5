/*
 * Builds the complete settings of the default edition from an origin and a brand. `phoneBrowser`
 * joins two halves, the environment with the addresses and switches, and the config with the
 * brand, languages and start-up files; the other editions shown here spread its result and
 * override single fields. The operator's addresses hang below `/op` of the origin and so move with
 * it, while the payment provider gets a host of its own. Nothing is kept between calls: the same
 * arguments give equal records.
 */
import type { AppConfig, Brand, Config, Environment } from '@environments';
import { BarcodeType } from '@modules/shared/enums/barcode-type.enum';
import { BetCopyTypes } from '@modules/shared/enums/bet-copy-types.enum';
import { QrTypes } from '@modules/shared/enums/qr-types.enum';
import { korvanocom } from './brands/korvanocom';
import { paymentProviderOrigin } from './payment-provider-origin';

/** The address of one edition's page, without a "/" at the end: every address of the operator is built on it. */
export type Origin = string;

/** The default: the phone browser with the second-generation offer, against the operator on this machine. */
export function phoneBrowser(origin: Origin, brand = korvanocom): AppConfig {
  // Both halves must get the same origin and brand: the config takes over the whole brand, the
  // environment just its two names, and a mix would show one brand's name with another's theme.
  return { environment: phoneBrowserEnvironment(origin, brand), config: phoneBrowserConfig(origin, brand) };
}

function phoneBrowserConfig(origin: Origin, brand: Brand): Config {
  // The brand's id becomes part of a file name: `korvanocom` asks for `theme-korvanocom.css`, so a
  // new brand needs a sheet of that name. Production and development share this one list.
  const startUpSheets = [`${origin}/base.css`, `${origin}/theme-${brand.brand}.css`];
  // The brand is spread first, so a field set below wins over one of the same name in it.
  return {
    ...brand,
    app: 'mobile-web',
    locale: 'br',
    langs: ['br', 'en'],
    globalLanguages: [
      { short: 'br', description: 'Português', fullEn: 'brazil' },
      { short: 'en', description: 'English', fullEn: 'united-kingdom' },
    ],
    version: '1.0.0',
    elementsBundleUrls: elementsBundleUrls(`${origin}/op/elements`),
    createServiceWorker: true,
    serviceWorkerPublicPath: '/service-worker.js',
    customEnvironment: {
      mobileOnStartupCSS: { production: startUpSheets, development: startUpSheets },
    },
  };
}

/** One script stands in for every brand and platform; the authorization bar of "ombrix" has none. */
function elementsBundleUrls(base: string): Config['elementsBundleUrls'] {
  // Both modes load the same file, so switching an edition to production, as `android` does,
  // changes nothing here.
  const script = { dev: `${base}/bundle.js`, prod: `${base}/bundle.js` };
  const phones = { web: script, mobile: script, 'mobile-app': script };
  const all = { ...phones, 'authorization-bar': script };
  // Four brands share the one object `all`, and `phones` holds the same `script` again. Whoever
  // changes an address in place for one brand changes it for the others, too; a brand with a
  // script of its own needs a new object.
  return { korvanocom: all, zozozozer: all, zizovoriv: all, tessaro: all, ombrix: phones };
}

function phoneBrowserEnvironment(origin: Origin, { brandName, brandShortName }: Brand): Environment {
  // The origin must come without a "/" at its end: with one, the addresses below would contain
  // `//op`.
  const operator = `${origin}/op`;
  const footer = {
    routes: [
      { path: '/br/promocoes', content: ['contentPromotionsSingle', 'contentCommon'] },
      { path: '/**', content: ['contentCommon'] },
    ],
    replaceEmptyContentWith: {},
    seoExtrasVisibleContent: ['contentCommon'],
  };
  // One script stands in for the three of the real provider.
  const trubio = `${operator}/providers/trubio.js`;
  // Replaces just the leading `http`, so that the rest of the scheme stays: `http` becomes `ws`,
  // and `https` becomes `wss`. A secure page thus gets secure sockets.
  const sockets = `${operator.replace(/^http/, 'ws')}/sockets`;
  // Editions override fields of this record: `classic` turns `api2Enabled` off, raises
  // `topLiveEventsLimit` from 10 to 100 and empties two gateways. Some addresses end with "/", as
  // `userApi` does, and others don't, as `sportsBookWs`; before changing an ending, look at the
  // code that appends to it. The values of a numeric enum hold its names, too, so the filter on
  // `availableQrTypes` keeps the numbers: `A, B, 0, 1` becomes `0, 1`. `paymentIconApi` points to
  // `provider.localhost`; an origin outside localhost would come back from `otherOrigin`
  // unchanged.
  return {
    production: false,
    name: 'sandbox',
    api2Enabled: true,
    cmsHeadlessApiEnabled: false,
    autoScroll: true,
    brandName,
    brandShortName,
    snackbarEnabled: true,
    snackbarErrorHttpUrlException: [],
    cookiesFromUrlMap: { utm_source: 'utm_source' },
    devAssetsUrl: `${operator}/pictures`,
    customFooter: { web: footer, mobile: footer },
    urls: {
      casino: 'https://casino.korvano.example/',
      statistics: 'https://estatisticas.korvano.example/',
      affiliates: 'https://afiliados.korvano.example/',
      blog: 'https://blog.korvano.example/',
      playerProps: `${operator}/player-props/`,
    },
    topLiveEventsLimit: 10,
    sportsSidebarMatchesLimit: 100,
    timeFilterOptions: [1, 3, 8, 24, 72],
    availableQrTypes: Object.values(QrTypes).filter((type) => typeof type === 'number'),
    eBetslipFormat: 0,
    earlyCashout: {},
    gameTimeLimitUnit: 'min',
    selfExclusionReminder: { enabled: false, intervalInMinutes: 0 },
    defaultStreamLanguage: 'br',
    googleMapsApiKey: 'sandbox',
    landingsPickemWebComponentJS: `${operator}/providers/pickem.js`,
    minimumPoints: 200,
    ladeskContactField: ['birth_date'],
    trubioScriptsUls: { vdd: trubio, vda: trubio, cv: trubio },
    softnet: {
      authToken: '',
      webConfig: { height: 220 },
      tvConfigSmall: { height: 220 },
      tvConfig: { height: 440 },
    },
    mobile: {},
    web: {},
    mobileApp: { statisticsUrl: `${operator}/providers/statistics/br/` },
    statscoreWidgetsConfig: {
      preConfigId: 'sandbox-before',
      liveConfigId: 'sandbox-live',
      liveGroupedConfigId: { match: 'sandbox-desktop', stats: 'sandbox-statistics' },
      mobileApp: { preConfigId: 'sandbox-app-before', liveConfigId: 'sandbox-app-live', appToken: 'sandbox' },
    },
    providerScripts: {
      statscore: `${operator}/providers/Embeder.js`,
      geniusLivePlayer: `${operator}/providers/widgetLoader.js`,
      betBooster: `${operator}/providers/bet-booster.js`,
      maps: `${operator}/providers/maps.js`,
      cmsElements: `${operator}/providers/fan-page.js`,
    },
    betBoosterKeys: { ombrix: 'sandbox' },
    providerFrames: {
      animation: `${operator}/providers/animation/`,
      esports: `${operator}/providers/esports`,
    },
    abiosgamingWidgetClientName: 'sandbox',
    companyAddress: 'Korvano Apostas S.A., Rua Sandbox 12, 40015-160 Porto Areia',
    supportEmail: 'ajuda@korvano.example',
    responsibleGaming: {
      email: 'jogoresponsavel@korvano.example',
      emailUk: 'safergambling@korvano.example',
      ukRegister: 'https://autoexclusao-uk.example/',
      nationalRegister: 'https://autoexclusao.example/',
    },
    chatLogUrl: `${operator}/providers/`,
    liveChats: liveChats(`${operator}/providers/scripts/track.js`),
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
      paymentIconApi: `${paymentProviderOrigin(origin)}/`,
      cmsApiUrls: { web: `${operator}/content/`, mobile: `${operator}/content/`, terminal: `${operator}/content/` },
      assetSrcProdApiUrls: {
        web: `${operator}/pictures/`,
        mobile: `${operator}/pictures/`,
        terminal: `${operator}/pictures/`,
      },
    },
    baseUrl: { web: `${origin}/`, mobile: `${origin}/` },
    otherSites: {
      international: { domain: 'korvano.example', address: 'https://korvano.example' },
      polish: { name: 'Korvano Polska', domain: 'korvano-pl.example', address: 'https://m.korvano-pl.example' },
    },
    cms: { jsonPath: 'json' },
    firebaseConfig: { web: {}, mobile: {} },
    remoteConfigUrl: `${operator}/remote-config`,
    appStore: { en: 'https://app-store.korvano.example/' },
    playStore: { en: 'https://play-store.korvano.example/' },
    sftpRepositoryUrl: '',
    sftpAndroidApps: [],
    accountActivationSmsPath: 'account-activation-sms',
    webauthnEnabled: true,
    terminal: {
      authorizationGuardModalLoginActive: true,
      balanceLimit: null,
      backendCorrectionDeposit: false,
      barcodeType: BarcodeType.Qr,
      allowPreviewCoupon: false,
      coupon: {
        // Cashiers read the coupons of machines with their phones, too.
        betslipPrefix: '#',
        cashoutPrefix: '!',
        brandLinkAddress: 'current',
        brandLogoScale: 1,
        hasPromoLogo: false,
        printAmountOnCashout: false,
        printCouponNumber: false,
        lifeTimeInDays: 0,
        taxType: 'value',
      },
      couponCompanyAddress: '',
      couponDate: 0,
      emoneyCardLoginEnabled: false,
      printLoginInfo: false,
      printerDefaultIp: 'impressora.local',
      topDisplayUrl: '',
      usePaymenticonCashout: false,
      virtualSportsFullscreen: false,
    },
    merchant: {
      couponMerchantConfirmation: { enabled: false, preBetLiveTime: 0 },
      merchantBetCopy: BetCopyTypes.NONE,
      printerMobileDevice: { couponWidth: 0, hasBrandLogo: false },
      requestPayoutConfirmation: false,
    },
  };
}

/** One provider's script stands in for those of all brands. */
function liveChats(chatScriptUrl: string): Environment['liveChats'] {
  // The first two entries keep one chat for everybody, while Tessaro and Ombrix change theirs at
  // sign-in: `sandbox-3` becomes `sandbox-4`, and `sandbox-5` becomes `sandbox-6`. The different
  // numbers let a test tell which brand's chat was opened, and for these two also whether the user
  // was signed in.
  return [
    { name: 'liveAgentMobile', chatScriptUrl, chatId: 'sandbox-1', loggedInChatId: 'sandbox-1' },
    { name: 'liveAgentMobile-Korvanocom', chatScriptUrl, chatId: 'sandbox-2', loggedInChatId: 'sandbox-2' },
    { name: 'liveAgentMobile-Tessaro', chatScriptUrl, chatId: 'sandbox-3', loggedInChatId: 'sandbox-4' },
    { name: 'liveAgentMobile-Ombrix', chatScriptUrl, chatId: 'sandbox-5', loggedInChatId: 'sandbox-6' },
  ];
}
