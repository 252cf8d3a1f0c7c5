/*
 * Tests the promotions at four points: reading the editors' file, finding one by its slug, the
 * target of a card, and the block on a restricted page. The service, the card and the details page
 * run with real routing logic over stubbed services, while the slug search is called directly. The
 * stubs answer synchronously, so no test has to wait.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { AnalyticsService } from '@modules/analytics/analytics.service';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RegistrationBlockageService } from '@modules/user-manager/services/registration-blockage.service';
import { EditionChanges, provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { EMPTY, of } from 'rxjs';
import { CmsPromotion } from './cms-promotion';
import { findPromotion } from './find-promotion';
import { PromotionDetailsComponent } from './promotion-details.component';
import { PromotionItemComponent } from './promotion-item.component';
import { PromotionsService } from './promotions.service';

/**
 * The least that makes a record valid outside the web app: the fields must exist, but may be
 * empty.
 */
const texts = { title: '', description: '', mobileDescription: '' };

describe('the promotions', () => {
  const redirectUrl = vi.fn();
  // EMPTY completes without a value, so getInfo never yields a user. The last test changes this
  // same object through become.
  const user = Object.assign(new TestUser(), { getInfo: () => EMPTY });

  // Must run before anything is injected or created, since the test bed can't be configured after
  // that. The slug 'maio' serves the details page; the list and card tests don't use it.
  function start(file: unknown, edition: EditionChanges = {}) {
    TestBed.configureTestingModule({
      providers: [
        provideEdition(edition),
        provideRouter([]),
        provideUser(user),
        { provide: ActivatedRoute, useValue: { params: of({ slugName: 'maio' }), queryParams: of({}) } },
        { provide: AnalyticsService, useValue: { sendAnalytics: vi.fn() } },
        { provide: CmsService, useValue: { getPromotions: () => of(file) } },
        { provide: NavigationService, useValue: {} },
        { provide: RedirectUrlService, useValue: { redirectUrl } },
        { provide: RegistrationBlockageService, useValue: { registrationEnabled$: of(true) } },
      ],
    });
  }

  // Positions are given before invalid records are dropped. In the first row, null at 0 has no
  // fields and the record at 2 lacks mobileDescription, which leaves 1 and 3. The web app does
  // without that field, so the second row keeps 0. The empty string isn't an array and gives an
  // empty list.
  it.each<[unknown, readonly number[], EditionChanges?]>([
    [
      [null, texts, { title: '', description: '' }, texts],
      [1, 3],
    ],
    [[{ title: '', description: '' }], [0], { config: { app: 'web' } }],
    ['', []],
  ])('of %j are those with the numbers %j', (file, expected, edition) => {
    start(file, edition);
    const positions = vi.fn();
    TestBed.inject(PromotionsService)
      .fetchPromotions()
      .subscribe((promotions) => positions(promotions.map(({ index }) => index)));
    // Exactly one call, so a file without usable records must still emit an empty list.
    expect(positions).toHaveBeenCalledExactlyOnceWith(expected);
  });

  // A whole slug beats a part: 'bonus' finds 2, although 'super-bonus-2' stands before it. 'super'
  // is found as a part. '0' is a position, but '2025' lies beyond the list and so is looked up as
  // a slug, where it is part of 'copa-2025'. A title stands in for a missing urlTitle, and only as
  // a whole: 'bonus de maio' finds 0. 'natal' finds nothing, because that record has a urlTitle.
  it.each([
    ['bonus', 2],
    ['super', 1],
    ['0', 0],
    ['2025', 3],
    ['bônus de maio', undefined],
    ['bonus de maio', 0],
    ['natal', undefined],
  ])('have for the slug "%s" the one with the number %s', (slug, expected) => {
    const promotions: CmsPromotion[] = [
      { index: 0, title: 'Bônus de Maio' },
      { index: 1, urlTitle: 'super-bonus-2', title: 'natal' },
      { index: 2, urlTitle: 'bonus' },
      { index: 3, urlTitle: 'copa-2025' },
    ];
    expect(findPromotion(promotions, slug)?.index).toBe(expected);
  });

  // The rows go down the order of targets: id 5 has a landing page and its empty externalRedirect
  // is ignored; id 9 has none, so its urlTitle is used, encoded; the completed type changes the
  // list in front; and an empty promotion leads to the list itself.
  it.each<[Partial<CmsPromotion>, 'completed-promotions' | undefined, string]>([
    [{ id: 5, externalRedirect: '' }, undefined, '/br/euro'],
    [{ id: 9, urlTitle: 'dez por cento' }, undefined, '/br/promocoes/dez%20por%20cento'],
    [{ urlTitle: 'maio' }, 'completed-promotions', '/br/promocoes/promocoes-concluidas/maio'],
    [{}, undefined, '/br/promocoes'],
  ])('lead from the card of %j (%s) to %s', (promotion, type, expected) => {
    // The card gets its promotion as an input, so the file may be empty.
    start([]);
    const router = TestBed.inject(Router);
    // Router.navigate ends in navigateByUrl with a URL tree, so the spy sees the finished address,
    // and String turns it into text. The mock also keeps the router from looking for routes, of
    // which there are none.
    const navigate = vi.spyOn(router, 'navigateByUrl').mockResolvedValue(true);
    const fixture = TestBed.createComponent(PromotionItemComponent);
    const { componentRef, nativeElement } = fixture;
    componentRef.setInput('type', type);
    // The input is required and has to be set before the first detectChanges.
    componentRef.setInput('cmsPromotion', promotion);
    fixture.detectChanges();
    nativeElement.querySelector('[role=link]').click();
    expect(String(navigate.mock.lastCall?.[0])).toBe(expected);

    // Id 1 has a landing page, so this shows that an external address goes before it.
    componentRef.setInput('cmsPromotion', { ...promotion, id: 1, externalRedirect: 'https://outro.example/' });
    fixture.detectChanges();
    nativeElement.querySelector('[role=link]').click();
    expect(redirectUrl).toHaveBeenLastCalledWith('https://outro.example/');
    // Still the one call from the first click: the external redirect must not navigate in the app
    // as well.
    expect(navigate).toHaveBeenCalledOnce();
  });

  // Follows one open page through changes of the user: without a country it is blocked, with BR,
  // which is on the list, it is shown, and with GB it is blocked again. The component is never
  // recreated, so the block has to react by itself.
  it('stay closed to all but those for whom they are, where the edition wants that', () => {
    // The urlTitle equals the stubbed slug, and active must be true, or the promotion would be
    // meant for nobody whatever the country.
    const promotion = {
      ...texts,
      urlTitle: 'maio',
      active: true,
      countryRestrictionType: 'Allowance mode',
      countryRestrictionConfig: ['BR'],
    };
    start([promotion], { environment: { promotionRestrictionEnabled: true } });
    const fixture = TestBed.createComponent(PromotionDetailsComponent);
    const { nativeElement } = fixture;
    // Renders first, so that each call sees the latest user. It also checks that the text and the
    // empty notice never appear together and are never both absent.
    const isBlocked = () => {
      fixture.detectChanges();
      expect(!!nativeElement.querySelector('promotion-text')).toBe(!nativeElement.querySelector('.sb-empty'));
      return !!nativeElement.querySelector('.sb-empty');
    };
    expect(isBlocked()).toBe(true);
    user.become({ country_ip: 'BR' });
    expect(isBlocked()).toBe(false);
    user.become({ country_ip: 'GB' });
    expect(isBlocked()).toBe(true);
  });
});
