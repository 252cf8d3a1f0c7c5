import { config } from '@environments';
import { AcceptNewTermsGuard } from '@modules/accept-new-terms/accept-new-terms.guard';
import { CmsRouteContainerComponent } from '@modules/cms-route-container/cms-route-container.component';
import { KrPointsGuard } from '@modules/kr-points-page/kr-points.guard';
import { SetLimitsModalGuard } from '@modules/responsible-gaming-tools/set-limits-modal.guard';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { CaseInsensitiveMatcher } from '@modules/shared/routing/case-insensitive-matcher';
import { guardEntry, guardSection, guardVisit } from '@modules/shared/routing/route-guards';
import { VipPageGuard } from '@modules/vip-page/vip-page.guard';

const isMachine = config.app === 'terminal';

/** Every page below "/br/" but the home page. The first match wins. */
export const pageRoutes: AppRoutes = [
  {
    path: 'ao vivo',
    label: 'AO-VIVO',
    loadChildren: () =>
      isMachine
        ? import('@modules/live/live-terminal.routes').then((m) => m.liveTerminalRoutes)
        : import('@modules/live/live.routes').then((m) => m.liveRoutes),
  },
  {
    path: 'pre-jogos',
    label: 'Apostas Esportivas',
    loadChildren: () =>
      isMachine
        ? import('@modules/pre-matches/pre-matches-terminal.routes').then((m) => m.preMatchesTerminalRoutes)
        : import('@modules/pre-matches/pre-matches.routes').then((m) => m.preMatchesRoutes),
  },
  {
    path: 'betbuilder',
    label: 'Bet Builder',
    loadChildren: () => import('@modules/bet-builder/bet-builder.routes').then((m) => m.betBuilderRoutes),
  },
  {
    path: 'configurações',
    label: 'Minha conta',
    loadChildren: () => import('@modules/settings/settings.routes').then((m) => m.settingsRoutes),
  },
  {
    path: 'pagamentos',
    label: 'Pagamentos',
    loadChildren: () => import('@modules/payments/payments.routes').then((m) => m.paymentsRoutes),
  },
  {
    matcher: CaseInsensitiveMatcher,
    matchedPath: 'promocoes',
    label: 'Bônus',
    data: { subPage: 'promotions' },
    loadChildren: () => import('@modules/main-promotions/main-promotions.routes').then((m) => m.mainPromotionsRoutes),
  },
  {
    path: 'pontos-kr',
    label: 'Pontos-kr',
    ...guardSection(KrPointsGuard),
    loadChildren: () => import('@modules/kr-points-page/kr-points-page.routes').then((m) => m.krPointsPageRoutes),
  },
  {
    path: 'localidades-da-kr',
    label: 'Localidades-da-kr',
    loadChildren: () =>
      import('@modules/kr-locations-page/kr-locations-page.routes').then((m) => m.krLocationsPageRoutes),
  },
  {
    path: 'sobre-nos',
    label: 'About Us',
    loadChildren: () => import('@modules/about-us-page/about-us-page.routes').then((m) => m.aboutUsPageRoutes),
  },
  {
    path: 'artigo',
    label: 'Artigo',
    loadChildren: () => import('@modules/articles-page/articles-page.routes').then((m) => m.articlesPageRoutes),
  },
  {
    path: 'ajuda',
    label: 'Ajuda',
    loadChildren: () => import('@modules/help-page/help-page.routes').then((m) => m.helpPageRoutes),
  },
  {
    path: 'perguntas frequentes',
    label: 'Perguntas frequentes',
    loadChildren: () => import('@modules/faq-page/faq-page.routes').then((m) => m.faqPageRoutes),
  },
  {
    path: 'informacoes-protecao-dados',
    label: 'Proteção-de-dados',
    loadChildren: () =>
      import('@modules/data-protection-information/data-protection-information.routes').then(
        (m) => m.dataProtectionInformationRoutes,
      ),
  },
  {
    path: 'como-jogar',
    label: 'How to play',
    loadChildren: () =>
      import('@modules/how-to-play-wrapper/how-to-play-wrapper.routes').then((m) => m.howToPlayWrapperRoutes),
  },
  {
    path: 'politica-de-privacidade',
    label: 'Privacy Policy',
    ...guardVisit(AcceptNewTermsGuard),
    loadChildren: () =>
      import('@modules/privacy-policy-page/privacy-policy-page-selector.routes').then(
        (m) => m.privacyPolicyPageSelectorRoutes,
      ),
  },
  {
    path: 'termos-e-condicoes',
    label: 'Terms and Conditions',
    ...guardVisit(AcceptNewTermsGuard),
    loadChildren: () =>
      import('@modules/terms-and-conditions/terms-and-conditions.routes').then((m) => m.termsAndConditionsRoutes),
  },
  {
    path: 'termos-e-condicoes/alteracoes',
    label: 'Alterações-nos-termos-e-condições',
    ...guardVisit(AcceptNewTermsGuard),
    loadChildren: () =>
      import('@modules/terms-and-conditions-amendments-page/terms-and-conditions-amendments-page.routes').then(
        (m) => m.termsAndConditionsAmendmentsPageRoutes,
      ),
  },
  {
    path: 'jogo-responsavel',
    label: 'Responsible Gaming',
    ...guardVisit(SetLimitsModalGuard),
    loadChildren: () =>
      import('@modules/responsible-gaming-page/responsible-gaming-page.routes').then(
        (m) => m.responsibleGamingPageRoutes,
      ),
  },
  {
    path: 'super-fa',
    label: 'super-fa',
    loadChildren: () =>
      import('@modules/super-fan-page-lp/super-fan-page-lp.routes').then((m) => m.superFanPageLpRoutes),
  },
  {
    path: 'estatísticas',
    label: 'Estatísticas',
    loadChildren: () => import('@modules/statistics-page/statistics-page.routes').then((m) => m.statisticsPageRoutes),
  },
  {
    path: 'cashout',
    label: 'Cashout',
    loadChildren: () => import('@modules/cashout-page/cashout-page.routes').then((m) => m.cashoutPageRoutes),
  },
  { path: 'modals', children: [] },
  { path: 'minhas-apostas', loadChildren: () => import('@modules/my-bets/my-bets.routes').then((m) => m.myBetsRoutes) },
  {
    path: '',
    label: 'Bônus',
    loadChildren: () => import('@modules/my-bonuses/my-bonuses.routes').then((m) => m.myBonusesRoutes),
  },
  {
    path: 'resultados',
    label: 'Resultados',
    loadChildren: () => import('@modules/results-center/results-center.routes').then((m) => m.resultCenterRoutes),
  },
  {
    path: 'website',
    loadComponent: () => import('@modules/external-page/external-page.component').then((m) => m.ExternalPageComponent),
  },
  {
    path: 'esportes-virtuais',
    label: 'Esportes virtuais',
    loadChildren: () =>
      import('@modules/leap-virtual-sports/leap-virtual-sports.routes').then((m) => m.leapVirtualSportsRoutes),
  },
  {
    path: 'e-sport',
    label: 'E-sport',
    loadChildren: () => import('@modules/esport/esport.routes').then((m) => m.esportRoutes),
  },
  {
    path: 'versao-do-app',
    label: 'Versão do App',
    loadChildren: () => import('@modules/app-version/app-version.routes').then((m) => m.appVersionRoutes),
  },
  {
    path: 'visao-panoramica',
    label: 'Visão Panorâmica',
    loadChildren: () => import('@modules/scenic-view/scenic-view.routes').then((m) => m.scenicViewRoutes),
  },
  {
    path: 'visao-panoramica-mobile',
    label: 'Visão Panorâmica',
    loadChildren: () =>
      import('@modules/mobile-scenic-view/mobile-scenic-view.routes').then((m) => m.mobileScenicViewRoutes),
  },
  {
    path: 'visualizar-veja-aposte',
    label: 'Formato Veja e Aposte',
    loadChildren: () =>
      import('@modules/watch-and-bet-view/watch-and-bet-view.routes').then((m) => m.watchAndBetViewRoutes),
  },
  {
    path: 'relatorios-diarios',
    label: 'Relatórios diários',
    loadChildren: () =>
      import('@modules/merchant-daily-reports/daily-reports.routes').then((m) => m.dailyReportsRoutes),
  },
  {
    path: 'configurar-mapeamento',
    label: 'Configurar Mapeamento',
    loadChildren: () =>
      import('@modules/mapping-settings/mapping-settings.routes').then((m) => m.mappingSettingsRoutes),
  },
  {
    path: 'download-app-dispositivos-moveis',
    label: 'Download do app para dispositivos móveis',
    loadChildren: () =>
      import('@modules/mobile-application-wrapper/mobile-application-wrapper.routes').then(
        (m) => m.mobileApplicationWrapperRoutes,
      ),
  },
  {
    path: 'fame-mma',
    label: 'Fame MMA',
    loadChildren: () =>
      import('@modules/fame-mma/fame-mma-pl-wrapper/fame-mma-pl-wrapper.routes').then((m) => m.fameMMAPLWrapperRoutes),
  },
  {
    path: 'fame-mma-uk',
    label: 'Fame MMA UK',
    loadChildren: () => import('@modules/fame-mma/fame-mma-page-uk/fame-mma.routes').then((m) => m.fameMMARoutes),
  },
  {
    path: 'clube-vip',
    label: 'Vip Club',
    ...guardEntry(VipPageGuard),
    loadChildren: () => import('@modules/vip-page-wrapper/vip-page-wrapper.routes').then((m) => m.vipPageWrapperRoutes),
  },
  {
    path: 'intrucoes-apostas-jogador',
    label: 'Player Bets Instruction',
    data: { subPage: 'player-bets' },
    loadChildren: () =>
      import('@modules/player-bets-instruction-wrapper/player-bets-instruction-wrapper.routes').then(
        (m) => m.playerBetsInstructionWrapperRoutes,
      ),
  },
  {
    path: 'vip',
    label: 'vip',
    loadChildren: () => import('@modules/vip-page-wrapper/vip-page-wrapper.routes').then((m) => m.vipPageWrapperRoutes),
  },
  {
    path: 'codigo-promocional',
    label: 'codigo-promocional',
    loadChildren: () =>
      import('@modules/promo-code-landing-page/promo-code-landing-page.routes').then(
        (m) => m.promoCodeLandingPageRoutes,
      ),
  },
  {
    path: 'najlepszy-bukmacher',
    label: 'Najlepszy bukmacher',
    loadChildren: () =>
      import('@modules/promo-code-landing-page/promo-code-landing-page.routes').then(
        (m) => m.promoCodeLandingPageRoutes,
      ),
  },
  {
    path: 'najlepszy-bonus-powitalny',
    label: 'Najlepszy bonus powitalny',
    loadChildren: () =>
      import('@modules/promo-code-landing-page/promo-code-landing-page.routes').then(
        (m) => m.promoCodeLandingPageRoutes,
      ),
  },
  {
    path: 'vanarama-national-league',
    label: 'Vanarama League',
    loadChildren: () =>
      import('@modules/vanarama-league-wrapper/vanarama-league-wrapper.routes').then(
        (m) => m.vanaramaLeagueWrapperRoutes,
      ),
  },
  {
    path: 'pagina-personalizada',
    label: 'Página Personalizada',
    loadChildren: () => import('@modules/custom-page/custom-page.routes').then((m) => m.customPageRoutes),
  },
  {
    path: 'código promocional',
    label: 'código promocional',
    loadChildren: () => import('@modules/payments/promocode/promocode-page.routes').then((m) => m.promocodePageRoutes),
  },
  {
    path: 'minha-carteira',
    label: 'Minha carteira',
    loadChildren: () => import('@modules/my-wallet-page/my-wallet-page.routes').then((m) => m.myWalletPageRoutes),
  },
  { path: 'cms-site', component: CmsRouteContainerComponent },
  {
    path: 'pacote-de-boasvindas-korvano',
    label: 'Pacote de Boas-Vindas',
    loadChildren: () =>
      import('@modules/lp-welcome-pack-3333-page/lp-welcome-pack-3333-page.routes').then(
        (m) => m.lpWelcomePack3333PageRoutes,
      ),
  },
  {
    path: 'favoritos',
    label: 'Favoritos',
    loadChildren: () => import('@modules/favourites/favourites.routes').then((m) => m.favouritesRoutes),
  },
  {
    path: 'apostas-no-jogador',
    label: 'Apostas no jogador',
    loadChildren: () => import('@modules/player-bets/player-bets.routes').then((m) => m.playerBetsRoutes),
  },
  {
    path: 'bet-on-action',
    label: 'Bet on action',
    loadChildren: () => import('@modules/bet-on-action/bet-on-action.routes').then((m) => m.betOnActionRoutes),
  },
  {
    path: 'bonus-de-boas-vindas-esport',
    label: 'Bem-Vindo ao Esport',
    loadChildren: () =>
      import('@modules/lp-welcome-bonus-esport-page/lp-welcome-bonus-esport-page.routes').then(
        (m) => m.lpWelcomeBonusEsportPageRoutes,
      ),
  },
  {
    path: 'mapa-do-site',
    label: 'Mapa do Site',
    loadChildren: () => import('@modules/site-map-page/site-map-page.routes').then((m) => m.siteMapPageRoutes),
  },
  {
    path: 'jogos',
    label: 'Jogos',
    loadChildren: () =>
      import('@modules/virtual-game-cards-page/virtual-game-cards-page.routes').then(
        (m) => m.virtualGameCardsPageRoutes,
      ),
  },
  {
    path: 'lps',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/landings-seo-configurable-standard-view/landings-seo-configurable-standard-view.routes').then(
        (m) => m.landingsSeoConfigurableStandardViewRoutes,
      ),
  },
  {
    path: 'affiliates',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/landings-affiliate-configurable-standard-view/landings-affiliate-configurable-standard-view.routes').then(
        (m) => m.landingsAffiliateConfigurableStandardViewRoutes,
      ),
  },
  {
    path: 'pickem',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/landings-pickem-view/landings-pickem-view.routes').then(
        (m) => m.landingsPickemViewRoutes,
      ),
  },
  {
    path: 'careers',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/cms-site-careers-smart/cms-site-careers-smart.routes').then(
        (m) => m.cmsSiteCareersSmartRoutes,
      ),
  },
  {
    path: 'lp',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/cms-site-configurable-smart/cms-site-configurable-smart.routes').then(
        (m) => m.cmsSiteConfigurableSmartRoutes,
      ),
  },
  {
    path: 'kr-wheel-v2',
    loadChildren: () =>
      import('@modules/cms-headless/web-components/kr-wheel-standard-view/kr-wheel-standard-view.routes').then(
        (m) => m.krWheelStandardViewRoutes,
      ),
  },
  {
    path: 'match-quick',
    loadChildren: () => import('@modules/match-quick/match-quick.routes').then((m) => m.matchQuickRoutes),
  },
];
