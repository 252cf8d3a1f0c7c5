/*
 * Joins the list of completed promotions to the cards that show it. Setting up the list also marks
 * the tab, and the type makes each card link below the completed list's address.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { PromotionCardsComponent } from './promotion-cards.component';
import { injectPromotionList } from './promotion-list';

/** The promotions that are over. */
@BodyClass(['temp-new-body-bg'])
@Component({
  selector: 'completed-promotions',
  imports: [PromotionCardsComponent],
  template: '<promotion-cards type="completed-promotions" [promotions]="completedPromotions()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompletedPromotionsComponent {
  /**
   * The audience filter applies here as well, so a completed promotion must still be marked active
   * to be listed.
   */
  protected readonly completedPromotions = injectPromotionList('closed', (service) =>
    service.fetchCompletedPromotions(),
  );
}
