/*
 * Finds the completed promotion that the route names and either shows its text or forwards to
 * another page. The list, the chosen promotion and the empty text come from one shared object of
 * signals, so they change together. Forwarding waits for the list and then asks for a target.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { UserQueries } from '@modules/shared/user/user-queries';
import { PromotionId, promotionLandingPages } from './cms-promotion';
import { forwardTo, injectOpenPromotion } from './open-promotion';
import { PromotionTextComponent } from './promotion-text.component';

/** Completed promotions whose own pages go on. */
const FORWARDED_IDS: readonly number[] = [PromotionId.AdventCalendar, PromotionId.SuperFan];

/** A promotion that is over. */
@BodyClass(['temp-new-body-bg', 'disable-bottom-nav'])
@Component({
  selector: 'completed-promotions-details',
  imports: [LoadStateComponent, PromotionTextComponent],
  template: `
    @for (promotion of shown(); track promotion.index) {
      <promotion-text [offersRegistration]="!isLoggedIn()" [promotion]="promotion" />
    }
    <load-state [content]="shown()" [emptyText]="open.emptyText()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompletedPromotionsDetailsComponent {
  /**
   * The route parameter is called id, but it is matched as a position or a slug, not against the
   * promotion's id field.
   */
  protected readonly open = injectOpenPromotion('id', (service) => service.fetchCompletedPromotions());

  protected readonly completedPromotions = this.open.promotions;
  /**
   * Undefined until the first answer, which the template takes as not logged in.
   */
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  /** As a list, it makes the template begin anew for each promotion. */
  protected readonly shown = computed(() => [this.open.promotion() ?? []].flat());

  /**
   * Until the list has come, every promotion looks missing; without this check the address's url
   * would be opened too early. An empty list counts as come.
   */
  constructor() {
    forwardTo(() => (this.completedPromotions() ? this.findOtherPage() : undefined));
  }

  private findOtherPage(): string | undefined {
    const promotion = this.open.promotion();
    // A missing promotion leaves only the url from the query, and without that the page stays with
    // its empty text.
    if (!promotion) {
      return this.open.url();
    }
    const { id = 0 } = promotion;
    // Ids 2 and 3 are forwarded. Id 1 has a landing page too but stays here, as does a promotion
    // without an id, which counts as 0.
    return FORWARDED_IDS.includes(id) ? promotionLandingPages[id] : undefined;
  }
}
