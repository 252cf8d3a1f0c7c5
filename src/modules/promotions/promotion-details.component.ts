/*
 * Shows the running promotion that the route names, unless the edition restricts promotions and
 * this one isn't meant for the visitor. The list, the audience test and the login state arrive
 * separately as signals, and the computed values settle what is shown as each comes in. Forwarding
 * to another page waits for the list and is held back while the promotion is blocked.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AnalyticsService } from '@modules/analytics/analytics.service';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { OptInComponent } from '@modules/opt-in/opt-in.component';
import { BodyClass } from '@modules/shared/directives/body-class';
import { AnalyticsAction } from '@modules/shared/enums/analytics-action.enum';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { RegistrationBlockageService } from '@modules/user-manager/services/registration-blockage.service';
import { PromotionId, promotionLandingPages } from './cms-promotion';
import { forwardTo, injectOpenPromotion } from './open-promotion';
import { PromotionAudienceService } from './promotion-audience.service';
import { PromotionTextComponent } from './promotion-text.component';

/** These are shown here, though their cards lead to pages of their own. */
const SHOWN_IDS: readonly (number | undefined)[] = [PromotionId.AdventCalendar, PromotionId.Euro];

/** A promotion that runs now. */
@BodyClass(['temp-new-body-bg', 'disable-bottom-nav'])
@Component({
  selector: 'promotion-details',
  imports: [LoadStateComponent, OptInComponent, PromotionTextComponent, RouterLink, ZvkIconComponent],
  templateUrl: './promotion-details.component.html',
  styleUrl: './promotion-details.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionDetailsComponent {
  protected readonly open = injectOpenPromotion('slugName', (service) => service.fetchPromotions());
  /**
   * Read once at creation. Where it is off, the audience test has no effect on this page.
   */
  private readonly isRestricted = !!inject(EnvironmentHelper).environment.promotionRestrictionEnabled;
  /**
   * Holds a function, not a boolean, which is why it is called twice below: once to read the
   * signal, once to test the promotion.
   */
  private readonly isMeant = toSignal(inject(PromotionAudienceService).isMeant$);
  private readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  private readonly registrationEnabled = toSignal(inject(RegistrationBlockageService).registrationEnabled$);

  protected readonly promotions = this.open.promotions;
  /**
   * An unknown login state counts as logged out, but an unknown registration state counts as
   * disabled, so nothing is offered until registration is known to be open.
   */
  protected readonly offersRegistration = computed(() => !this.isLoggedIn() && !!this.registrationEnabled());
  /**
   * False while the list is loading, so the page isn't called blocked too early. After that, a
   * restricted edition blocks a promotion that is missing, not meant for the visitor, or not yet
   * testable because no audience test has come.
   */
  protected readonly isBlocked = computed(() => {
    const promotion = this.open.promotion();
    return this.isRestricted && !!this.promotions() && !(promotion && this.isMeant()?.(promotion));
  });
  /** As a list, it makes the template begin anew for each promotion. */
  protected readonly shown = computed(() => (this.isBlocked() ? [] : [this.open.promotion() ?? []].flat()));

  /**
   * The opening is reported once for each instance, even if the visitor is then forwarded.
   */
  constructor() {
    inject(AnalyticsService).sendAnalytics(AnalyticsAction.PROMOTION_OPEN);
    // The effect runs again when the list or the audience changes, so a page that was blocked at
    // first can still forward once the promotion turns out to be meant for the visitor.
    forwardTo(() => (this.promotions() && !this.isBlocked() ? this.findOtherPage() : undefined));
  }

  private findOtherPage(): string | undefined {
    const promotion = this.open.promotion();
    if (!promotion) {
      // The slug stands in only when the address has no url at all. An empty url is kept, and
      // forwardTo then opens nothing.
      return this.open.url() ?? this.open.slug();
    }
    const { id = 0, redirectTo } = promotion;
    // The editors' own redirectTo goes first, even for the ids shown here; an empty one is passed
    // over. Without it, id 4 goes to its landing page, while id 5 and ids without a landing page
    // stay.
    return redirectTo || (SHOWN_IDS.includes(id) ? undefined : promotionLandingPages[id]);
  }
}
