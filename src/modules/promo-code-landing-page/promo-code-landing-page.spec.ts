/*
 * Renders the whole landing page from a stubbed content file and follows that file's markup and
 * script into the document and out again.
 */
import { TestBed } from '@angular/core/testing';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { of } from 'rxjs';
import { PromoCodeLandingPageComponent } from './promo-code-landing-page.component';

it("shows the editors' own page below the code, and runs its scripts as long as it is open", () => {
  const file = { content: '<p style="color: red">Nossa oferta</p>', scripts: ['/oferta.js'] };
  TestBed.configureTestingModule({
    providers: [
      provideEdition({ config: { brand: 'tessaro' } }),
      provideUser(),
      { provide: CmsService, useValue: { getPromoCodePageV2: () => of(file) } },
    ],
  });
  // Created through the parent page, so the choice of the markup form for this brand is tested
  // too.
  const fixture = TestBed.createComponent(PromoCodeLandingPageComponent);
  fixture.detectChanges();
  // Counts anew at each call, and in the whole document rather than in the component's element.
  const scripts = () => document.querySelectorAll('script[src="/oferta.js"]').length;
  expect(fixture.nativeElement.querySelector('promo-code-hero + * [style]')?.textContent).toBe('Nossa oferta');
  expect(scripts()).toBe(1);
  fixture.destroy();
  expect(scripts()).toBe(0);
});
