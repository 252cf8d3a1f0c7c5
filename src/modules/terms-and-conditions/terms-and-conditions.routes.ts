/*
 * Lays out the pages of the terms as children of TermsAndConditionsComponent, which draws the
 * title and tabs around them. Pages that both content services have go through a selector
 * component, and their data carry a key for the one service and a type for the other. The two
 * bonus pages read only the content files and are entered through BlockHeadlessGuard; the betting
 * rules have only the headless view and are entered through OnlyHeadlessGuard. The type in the
 * data must fit the page, since TermsAndConditionsPageComponent picks its file by it.
 */
import { StaticsConfigurableStandardViewComponent } from '@modules/cms-headless/components/statics-configurable-standard-view/statics-configurable-standard-view.component';
import { StaticsAdditionalComponentKind } from '@modules/cms-headless/components/statics-configurable-standard/statics-additional-component-kind.enum';
import { BlockHeadlessGuard } from '@modules/cms-headless/guards/block-headless.guard';
import { OnlyHeadlessGuard } from '@modules/cms-headless/guards/only-headless.guard';
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { TermsAndConditionsType } from '@modules/shared/enums/terms-and-conditions-type.enum';
import { AppRoutes, RouteData } from '@modules/shared/routing/app-route';
import { guardEntry } from '@modules/shared/routing/route-guards';
import { SpecialTermsSelectorComponent } from './special-terms-selector.component';
import { TermsAndConditionsPageComponent } from './terms-and-conditions-page.component';
import { TermsAndConditionsSelectorComponent } from './terms-and-conditions-selector.component';
import { TermsAndConditionsComponent } from './terms-and-conditions.component';

/**
 * Repeated in the data of each page below: under the router's emptyOnly inheritance, a child with
 * a path of its own takes no data from a parent that has a component.
 */
const section: RouteData = { subPage: 'terms-and-conditions' };

/** What the page is called by the headless content service, and by the content files. */
function describePage(staticsStandardKey: StaticsStandardKey, type?: TermsAndConditionsType): RouteData {
  // Without a second argument the type stays undefined, as for the betting rules, which have no
  // page in the content files. For the refund policy both are set, so either branch of the
  // selector finds what it needs.
  return {
    ...section,
    hideColumnsOnHeadless: true,
    staticsAdditionalTopComponent: StaticsAdditionalComponentKind.termsNavigator,
    staticsStandardKey,
    type,
  };
}

/** No wildcard: the page of the amendments stands behind this section under the same path. */
export const termsAndConditionsRoutes: AppRoutes = [
  {
    path: '',
    component: TermsAndConditionsComponent,
    data: section,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'principal' },
      {
        path: 'principal',
        component: TermsAndConditionsSelectorComponent,
        data: describePage(StaticsStandardKey.terms, TermsAndConditionsType.main),
      },
      { path: 'regras-especiais', pathMatch: 'full', redirectTo: 'regras-especiais-para-cada-aposta' },
      {
        path: 'regras-especiais-para-cada-aposta',
        label: 'Regras especiais',
        component: SpecialTermsSelectorComponent,
        data: describePage(StaticsStandardKey.specialTerms, TermsAndConditionsType.special),
      },
      {
        path: 'bônus',
        label: 'Bônus',
        component: TermsAndConditionsPageComponent,
        data: { ...section, type: TermsAndConditionsType.bonuses },
        ...guardEntry(BlockHeadlessGuard),
      },
      {
        path: 'termos-promocoes-e-bonus-padrao',
        label: 'Termos das promoções e bônus padrão',
        component: TermsAndConditionsPageComponent,
        data: { ...section, type: TermsAndConditionsType.standardBonus },
        ...guardEntry(BlockHeadlessGuard),
      },
      {
        path: 'politica-de-reembolso',
        label: 'Política de reembolso',
        component: TermsAndConditionsSelectorComponent,
        data: describePage(StaticsStandardKey.refundPolicy, TermsAndConditionsType.refundPolicy),
      },
      {
        path: 'termos-gerais-bonus-promocao',
        label: 'Termos gerais de bônus e promoção',
        component: TermsAndConditionsSelectorComponent,
        data: describePage(
          StaticsStandardKey.termsStandardPromotionAndBonus,
          TermsAndConditionsType.generalPromotionAndBonusTerms,
        ),
      },
      {
        path: 'general-betting-rules',
        label: 'General betting rules',
        component: StaticsConfigurableStandardViewComponent,
        data: describePage(StaticsStandardKey.bettingRules),
        ...guardEntry(OnlyHeadlessGuard),
      },
    ],
  },
];
