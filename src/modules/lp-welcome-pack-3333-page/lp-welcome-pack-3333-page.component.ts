/*
 * Fetches the editors' texts of a welcome offer as a signal and derives the page's sections from
 * it, so new content redraws them without further calls. Apart from that, it sends a registering
 * visitor to one of two ZVK routes, chosen at the moment of the click.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { BodyClass } from '@modules/shared/directives/body-class';
import { injectLandingContent } from '@modules/shared/landing/landing-content';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { ExtraContent, readWelcomeSections, WelcomeOffer } from './welcome-offer';
import { WelcomeSectionsComponent } from './welcome-sections.component';

/** What new players get. */
@BodyClass(['welcome-bonus-v2-body'], ['zozozozer'])
@Component({
  selector: 'lp-welcome-pack-3333-page',
  imports: [LoadStateComponent, WelcomeSectionsComponent],
  templateUrl: './lp-welcome-pack-3333-page.component.html',
  host: { '[class]': '"welcome-bonus-v2 " + locale' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LpWelcomePack3333PageComponent {
  private readonly zvkNavigation = inject(NavigationZvkService);

  protected readonly locale = inject(EnvironmentHelper).config.locale;
  protected readonly content = injectLandingContent<WelcomeOffer>(
    'Welcome pack',
    inject(CmsService).getWelcomeBonusV2(),
  );
  /**
   * Before the content is there, `?? {}` still yields four sections, only without headings or
   * texts. With 'Two', `second-deposit` is the one that may carry a subheading.
   */
  protected readonly sections = computed(() => readWelcomeSections(this.content() ?? {}, 'Two'));
  protected readonly extraContent: readonly ExtraContent[] = ['terms', 'faq'];
  protected readonly currentExtraContent = signal<ExtraContent | undefined>(undefined);

  private readonly isAuthologicEnabled = toSignal(inject(UserQueries).getIsAuthologicEnabled());

  protected onRegister(): void {
    // Until the query has answered, the signal is undefined, so an early click takes the plain
    // register route.
    void (this.isAuthologicEnabled()
      ? this.zvkNavigation.navigateToZVKRegisterSelection()
      : this.zvkNavigation.navigateToZVKRegister());
  }
}
