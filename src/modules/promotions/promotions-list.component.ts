/*
 * Loads the running promotions, already filtered by audience, and splits them by section: the same
 * component shows either the e-sports ones or the others, depending on the router state. A change
 * of section only filters the loaded list again.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { Store } from '@ngrx/store';
import { selectIsEsport } from '@store/router.selector';
import { PromotionCardsComponent } from './promotion-cards.component';
import { injectPromotionList } from './promotion-list';

/** The promotions that run now. Those of e-sports have their place in that section. */
@BodyClass(['temp-new-body-bg'])
@Component({
  selector: 'promotions-list',
  imports: [PromotionCardsComponent],
  template: '<promotion-cards [promotions]="promotions()" />',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionsListComponent {
  private readonly running = injectPromotionList('open', (service) => service.fetchPromotions());
  private readonly isEsport = inject(Store).selectSignal(selectIsEsport);

  /**
   * Stays undefined until the list has come, which isn't the same as an empty list. A promotion
   * without isEsport counts as false, so it appears outside the e-sports section only.
   */
  protected readonly promotions = computed(() =>
    this.running()?.filter(({ isEsport }) => (isEsport === true) === this.isEsport()),
  );
}
