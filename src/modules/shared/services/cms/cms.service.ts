import { inject, Injectable } from '@angular/core';
import { TermsAndConditionsType } from '@modules/shared/enums/terms-and-conditions-type.enum';
import { AccessRestrictionsContent } from '@modules/shared/models/access-restrictions-content';
import { filter, map, Observable, of, shareReplay } from 'rxjs';
import { MobileGuardService } from '../../device/mobile-guard.service';
import { CmsFileName } from './cms-file-name';
import { CmsFileReader } from './cms-file-reader';

/** An entry of the file "languages". */
export interface CmsLanguages {
  /** Codes of the languages that the operator offers in the user's country. */
  readonly languages?: readonly string[];
}

/** An event that is reported when the user opens an address. */
export interface AnalyticsUrlEvent {
  readonly url: string;
  readonly gtagEventName?: string;
}

/** What this service itself reads of the file "data-user". */
interface DataUser {
  readonly deposit?: { readonly methods?: unknown };
}

const termsFiles: Readonly<Partial<Record<TermsAndConditionsType, CmsFileName>>> = {
  [TermsAndConditionsType.special]: CmsFileName.termsAndConditionsSpecial,
  [TermsAndConditionsType.bonuses]: CmsFileName.termsAndConditionsBonuses,
  [TermsAndConditionsType.standardBonus]: CmsFileName.termsAndConditionsStandardBonus,
  [TermsAndConditionsType.generalPromotionAndBonusTerms]: CmsFileName.termsAndConditionsGeneralPromotionAndBonusTerms,
};

/**
 * The editors' files as they are written, a blank one as an empty text or record: whoever reads one knows its shape.
 * A file that can't be read ends the stream with the error. Each reader of a getter makes a request of its own, those of
 * a stream share one.
 */
@Injectable({ providedIn: 'root' })
export class CmsService extends CmsFileReader {
  private readonly isMobile = inject(MobileGuardService).isMobile;

  readonly dataUser$ = this.getDataUser().pipe(shareReplay(1));
  readonly promoPrematches$ = this.getPromoPrematches().pipe(shareReplay(1));
  readonly virtualSportsList$ = this.getVirtualSportsList().pipe(shareReplay(1));
  readonly customPage$ = this.getCustomPage().pipe(shareReplay(1));
  readonly visualizationConfig$ = this.getVisualisationConfig().pipe(shareReplay(1));
  readonly seoExtra$ = this.getSeoExtra().pipe(shareReplay(1));
  /** The pages that editors have added to the app. */
  readonly cmsRoutes$ = this.getCmsRoutes().pipe(shareReplay(1));
  /** A late reader gets the files of the earlier countries first. */
  private readonly helpV2$ = this.getJSONDataWithCountryChangeWatch<unknown>(CmsFileName.helpPageV2).pipe(
    shareReplay(),
  );

  // The frame and the home page

  getDataUser(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.dataUser);
  }

  getDepositMethods(): Observable<unknown> {
    return this.dataUser$.pipe(map((file) => (file as DataUser).deposit?.methods));
  }

  getSlider(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.slider);
  }

  getPromoPrematches(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.promoPrematches);
  }

  getMenu(): Observable<unknown> {
    return this.isMobile ? of([]) : this.getJsonData(CmsFileName.menu);
  }

  getCustomLinks(): Observable<unknown> {
    return this.getJsonData(CmsFileName.customLinks, false);
  }

  getHeaderBonus(): Observable<unknown> {
    return this.getJsonData(CmsFileName.headerBonus);
  }

  getCustomFooter(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.customFooter);
  }

  getAvailableLanguages(): Observable<readonly CmsLanguages[] | CmsLanguages | ''> {
    return this.getJsonData<readonly CmsLanguages[]>(CmsFileName.languages);
  }

  getMobileAppAccessRestrictionsContent(): Observable<AccessRestrictionsContent | ''> {
    return this.getJsonData<AccessRestrictionsContent>(CmsFileName.appAccessRestrictionsContent);
  }

  getCmsRoutes(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.cmsRoutes);
  }

  getVisualisationConfig(): Observable<unknown> {
    return this.getJsonData(CmsFileName.visualisationConfig);
  }

  /** No editor writes pages of this kind. */
  getCustomPage(): Observable<readonly unknown[]> {
    return of([]);
  }

  // Search engines and analytics

  getMeta(): Observable<unknown> {
    const { app } = this.helper.config;
    return app === 'web' || app === 'terminal' ? of({}) : this.getJsonData(CmsFileName.meta);
  }

  getSeoExtra(): Observable<unknown> {
    return this.getJsonData(CmsFileName.seoExtra);
  }

  /** No editor writes settings of this kind. */
  getWebSeoSettings(): Observable<readonly unknown[]> {
    return of([]);
  }

  /** No editor writes events of this kind. */
  getAnaliticsEvents(): Observable<readonly AnalyticsUrlEvent[]> {
    return of([]);
  }

  // Information pages

  getAboutUs(): Observable<unknown> {
    return this.getJsonData(CmsFileName.aboutUsPage);
  }

  getArticles(): Observable<unknown> {
    return this.getJsonData(CmsFileName.articles);
  }

  getDataProtectionInformation(): Observable<unknown> {
    return this.getJsonData(CmsFileName.dataProtectionInformation);
  }

  getHelpFaqV2(): Observable<unknown> {
    return this.helpV2$;
  }

  getFaq(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.faqPage);
  }

  getHowToPlay(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.howToPlayPage);
  }

  getPrivacyPolicy(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.privacyPolicyPage);
  }

  getResponsibleGaming(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.responsibleGamingContent);
  }

  getCashout(): Observable<unknown> {
    return this.getJsonData(CmsFileName.cashout);
  }

  getSiteMap(): Observable<unknown> {
    return this.getJsonData(CmsFileName.siteMap);
  }

  getTermsAndConditions(type: TermsAndConditionsType): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(termsFiles[type] ?? CmsFileName.termsAndConditions);
  }

  getTermsAndConditionsAmendments(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.termsAndConditionsAmendments);
  }

  getRefundPolicy(): Observable<unknown> {
    return this.getJsonData(CmsFileName.refundPolicy);
  }

  // Promotions and landing pages

  getPromotions(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.promotions);
  }

  getCompletedPromotions(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.completedPromotions);
  }

  getDownloadMobileAppV3Content(): Observable<unknown> {
    return this.getJSONDataWithCountryChangeWatch(CmsFileName.appV2);
  }

  getVipPageContent(): Observable<unknown> {
    return this.getJsonData(CmsFileName.vipContent);
  }

  getPromoCodePage(): Observable<unknown> {
    return this.getJsonData(CmsFileName.promoCodePage);
  }

  getPromoCodePageV2(): Observable<unknown> {
    return this.getJsonData(CmsFileName.promoCodePageV2);
  }

  getWelcomeBonusV2(): Observable<unknown> {
    return this.getJsonData(CmsFileName.welcomeBonusV2);
  }

  getLpVanarama(): Observable<unknown> {
    return this.getJsonData(CmsFileName.lpVanarama);
  }

  getKRLocalList(): Observable<unknown> {
    return this.getJsonData(CmsFileName.krLocations);
  }

  getFameMMAPL(): Observable<unknown> {
    return this.getJsonData(CmsFileName.fameMMAPL);
  }

  getFameMMAUK(): Observable<unknown> {
    return this.getJsonData(CmsFileName.fameMMAUK);
  }

  getAdventCalendar(): Observable<unknown> {
    return this.getJsonData(CmsFileName.adventCalendar);
  }

  getAdventCalendarContent(): Observable<unknown> {
    return this.getJsonData(CmsFileName.adventCalendarContent);
  }

  // Games

  /** Says nothing while the file is blank. */
  getEsports(): Observable<object> {
    return this.getJsonData<object>(CmsFileName.esports, false).pipe(
      filter((file): file is object => typeof file === 'object' && Object.keys(file).length > 0),
    );
  }

  getVirtualSportsList(): Observable<unknown> {
    return this.getJsonData(CmsFileName.virtualSports);
  }

  getVirtualGameCards(): Observable<unknown> {
    return this.getJsonData(CmsFileName.virtualGameCards);
  }
}
