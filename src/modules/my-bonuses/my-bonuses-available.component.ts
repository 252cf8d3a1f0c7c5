/*
 * Shows the active bonuses above the queue of waiting ones. The two load apart from each other:
 * this component and the queue each provide a `Loader` of their own, but both ask anew when
 * `BonusChangesService` tells of a change, so a bonus that leaves the queue can turn up above.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { isActiveBonus } from '@modules/user-manager/models/given-bonus';
import { EnqueuedBonusesComponent } from './enqueued-bonuses.component';
import { followBonuses } from './follow-bonuses';
import { GivenBonusesComponent } from './given-bonuses.component';
import { MyBonusesMenuComponent } from './my-bonuses-menu.component';
import { MyBonusesService } from './my-bonuses.service';

/** The active bonuses, and those that wait for their turn. */
@Component({
  selector: 'available',
  imports: [EnqueuedBonusesComponent, GivenBonusesComponent, LoadStateComponent, MyBonusesMenuComponent],
  providers: [Loader],
  template: `
    <menu></menu>
    <h2 class="sb-headline"><span class="sb-headline__title">Bônus ativos</span></h2>
    @if (list()?.results?.length) {
      <given-bonuses [bonuses]="activeBonuses()" />
    } @else if (list()) {
      <p class="empty-info">No momento você não tem quaisquer bônus ativos</p>
    }
    <load-state [content]="list()" />
    <enqueued-bonuses />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBonusesAvailableComponent {
  private readonly bonuses = inject(MyBonusesService);

  /**
   * Passes no pages, so `followBonuses` goes by its single page 1, and the request names no page
   * at all. That page is there at once, so `bonuses` has to be set before this field.
   */
  protected readonly list = followBonuses(() => this.bonuses.fetchUserBonusList());
  protected readonly activeBonuses = computed(() =>
    (this.list()?.results ?? []).filter((bonus) => isActiveBonus(bonus)),
  );
}
