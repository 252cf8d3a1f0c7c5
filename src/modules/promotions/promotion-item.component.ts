/*
 * Shows one promotion as a card and decides where a click on it leads. The promotion and its list
 * come in as inputs and are read at the moment of the click, so a card that is given another
 * promotion leads to the new one. Registration is a separate way out, offered by login and
 * registration state.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { RegistrationBlockageService } from '@modules/user-manager/services/registration-blockage.service';
import { CmsPromotion, promotionLandingPages } from './cms-promotion';

/** A promotion in a list, which leads to its page. */
@Component({
  selector: 'promotion-item',
  imports: [SafeHtmlPipe, StyleBackgroundImageDirective],
  templateUrl: './promotion-item.component.html',
  styleUrl: './promotion-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionItemComponent {
  readonly cmsPromotion = input.required<CmsPromotion>();
  /**
   * Says only which list the address is built from; unset stands for the current promotions.
   */
  readonly type = input<'completed-promotions'>();

  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  private readonly registrationEnabled = toSignal(inject(RegistrationBlockageService).registrationEnabled$);

  /**
   * Both signals may still be undefined: the visitor then counts as logged out, and registration
   * as not available.
   */
  protected readonly offersRegistration = computed(() => !this.isLoggedIn() && this.registrationEnabled());

  /**
   * Tries the targets in a fixed order: external page, landing page, the promotion's own page, the
   * list. An empty externalRedirect counts as none.
   */
  protected onClick(): void {
    const { externalRedirect, id, urlTitle = '' } = this.cmsPromotion();
    if (externalRedirect) {
      this.redirectUrl.redirectUrl(externalRedirect);
      return;
    }
    const list = this.type() === 'completed-promotions' ? ['/br/promocoes/promocoes-concluidas'] : ['/br/promocoes'];
    // Id 0 has no entry, so a promotion without an id falls through to its urlTitle. A landing
    // page is used whichever list the card is in.
    const landingPage = promotionLandingPages[id ?? 0];
    // The urlTitle is a segment of its own, so the router encodes it: 'dez por cento' becomes
    // dez%20por%20cento. Without a urlTitle the card leads to the list.
    void this.router.navigate(landingPage ? [landingPage] : urlTitle ? [...list, urlTitle] : list);
  }

  protected onRegister(): void {
    void this.navigation.navigateToRegister();
  }
}
