/*
 * Takes the promo code text from the CMS and keeps one piece of view state, whether the longer
 * part is shown. Both are fields set up at creation, and the template works from them.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { injectLandingContent } from '@modules/shared/landing/landing-content';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { PromoCodeContent } from './promo-code-content';
import { PromoCodeHeroComponent } from './promo-code-hero.component';

/** The page as most brands have it: how the code is used, and its terms. */
@Component({
  selector: 'promo-code-offer',
  imports: [DecimalPipe, LoadStateComponent, PromoCodeHeroComponent, ZvkIconComponent],
  templateUrl: './promo-code-offer.component.html',
  styleUrl: './promo-code-offer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoCodeOfferComponent {
  /**
   * The CMS method is called here, once for each instance. Both inject calls need the injection
   * context that a field initializer has.
   */
  protected readonly description = injectLandingContent<PromoCodeContent>(
    'Promo code page',
    inject(CmsService).getPromoCodePage(),
  );
  /**
   * Closed at first, and again whenever the component is created anew.
   */
  protected readonly showMore = signal(false);

  protected toggleShowMore(): void {
    this.showMore.update((isShown) => !isShown);
  }
}
