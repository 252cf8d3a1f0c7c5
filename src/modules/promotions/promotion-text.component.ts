/*
 * Shows the texts of a single promotion and passes clicks on to the navigation service. It loads
 * nothing and checks no audience: the details pages, current and completed, do that before they
 * render it.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { QuestionEntryComponent } from '@modules/shared/question-entry/question-entry.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { CmsPromotion } from './cms-promotion';

/** All that the editors have written about one promotion, and the way to the bets. */
@Component({
  selector: 'promotion-text',
  imports: [QuestionEntryComponent, SafeHtmlPipe, StyleBackgroundImageDirective],
  templateUrl: './promotion-text.component.html',
  styleUrls: ['./promotion-page.scss', './promotion-text.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionTextComponent {
  /**
   * Required, so it must be bound before the first rendering; reading it earlier throws.
   */
  readonly promotion = input.required<CmsPromotion>();
  /**
   * The host decides. The current promotion's page also asks whether registration is enabled, the
   * completed one only whether the visitor is logged in.
   */
  readonly offersRegistration = input(false);

  private readonly navigation = inject(NavigationService);

  protected navigateToMyBets(): void {
    void this.navigation.navigateToMyBets();
  }

  protected onRegister(): void {
    void this.navigation.navigateToRegister();
  }
}
