/*
 * Presents a landing page whose text comes from the CMS and is turned into sections for the
 * template. The content arrives as a signal, and the sections are computed from it anew whenever
 * it changes. Beyond that the component only knows whether the visitor is signed in, opens the
 * registration and shows or hides the terms.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { readWelcomeSections, WelcomeOffer } from '@modules/lp-welcome-pack-3333-page/welcome-offer';
import { WelcomeSectionsComponent } from '@modules/lp-welcome-pack-3333-page/welcome-sections.component';
import { injectLandingContent } from '@modules/shared/landing/landing-content';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';

/** What new players get for bets on e-sports. */
@Component({
  selector: 'lp-welcome-bonus-esport-page',
  imports: [LoadStateComponent, WelcomeSectionsComponent],
  templateUrl: './lp-welcome-bonus-esport-page.component.html',
  host: { class: 'welcome-bonus-v2-esport' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LpWelcomeBonusEsportPageComponent {
  private readonly navigation = inject(NavigationService);

  protected readonly locale = inject(EnvironmentHelper).config.locale;
  /**
   * Called in a field initialiser because it injects what it needs, which works only while the
   * component is being created.
   */
  protected readonly content = injectLandingContent<WelcomeOffer>(
    'Welcome bonus',
    inject(CmsService).getWelcomeBonusV2(),
  );
  /**
   * Before the content has come, the sections are read from an empty object, so the reader must
   * cope with every field missing.
   */
  protected readonly sections = computed(() => readWelcomeSections(this.content() ?? {}, 'Four'));
  /**
   * Undefined until the user stream first emits, which a template condition treats like a guest.
   */
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly termsVisible = signal(false);

  protected onRegister(): void {
    // Nothing here waits for the navigation; void marks the result as left alone on purpose.
    void this.navigation.navigateToRegister();
  }

  protected onTermsButtonClick(): void {
    // Flips the present value: the terms start hidden, the first click shows them and the second
    // hides them again.
    this.termsVisible.update((isVisible) => !isVisible);
  }
}
