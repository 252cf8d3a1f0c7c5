/*
 * Chooses between two forms of the promo code page by a trait of the configuration: one written by
 * the editors, the other built from the offer's template. The trait is read once, at creation, so
 * the form can't change while the page is open.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BodyClass } from '@modules/shared/directives/body-class';
import { PromoCodeMarkupComponent } from './promo-code-markup.component';
import { PromoCodeOfferComponent } from './promo-code-offer.component';

/** Advertises a code for new players. */
@BodyClass(['lp-body', 'promo-code-body'], ['zozozozer'])
@Component({
  selector: 'promo-code-page',
  imports: [PromoCodeMarkupComponent, PromoCodeOfferComponent],
  template: `
    @if (hasOwnMarkup) {
      <promo-code-markup />
    } @else {
      <promo-code-offer />
    }
  `,
  host: { class: 'lp promo-code' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromoCodeLandingPageComponent {
  protected readonly hasOwnMarkup = inject(EnvironmentHelper).config.traits.hasPromoCodeMarkup;
}
