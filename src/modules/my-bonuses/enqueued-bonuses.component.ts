/*
 * Joins the general queue page to the wallet client of "meus bônus". The base class decides when
 * to load, move or remove, and calls the three methods here for the requests. They only build the
 * observables: errors, the loading state and the new request after a change are the base class's
 * work.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { PaginationQueryParamsComponent } from '@modules/shared/pagination/pagination-query-params.component';
import { DateFormatPipe } from '@modules/shared/pipes/date-format.pipe';
import { BonusQueueDirection } from '@modules/user-manager/models/bonus-status.enum';
import { Observable, startWith } from 'rxjs';
import { BonusQueuePage, QueuePage } from './bonus-queue-page';
import { EnqueuedBonus, MyBonusesService } from './my-bonuses.service';

/** The bonuses that wait for their turn. Their owner moves and cancels them by a press. */
@Component({
  selector: 'enqueued-bonuses',
  imports: [DateFormatPipe, DecimalPipe, LoadStateComponent, PaginationQueryParamsComponent],
  providers: [Loader],
  templateUrl: './enqueued-bonuses.component.html',
  styleUrl: './bonus-tables.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnqueuedBonusesComponent extends BonusQueuePage<EnqueuedBonus> {
  private readonly bonuses = inject(MyBonusesService);

  protected fetch(page: number): Observable<QueuePage<EnqueuedBonus>> {
    // Read before the new answer can replace it. If page 2 is kept and page 2 is asked for, its
    // rows show at once and the answer follows. If page 1 is asked for, the rows of page 2 would
    // be wrong, so nothing is put in front. The kept rows don't end the loading: the base class
    // counts as busy until the request itself completes.
    const kept = this.bonuses.userBonusQueueSource.value;
    const queue$ = this.bonuses.fetchUserBonusQueue(page === 1 ? undefined : page);
    return kept?.page === page ? queue$.pipe(startWith(kept)) : queue$;
  }

  protected sendMove(id: number, direction: BonusQueueDirection): Observable<unknown> {
    return this.bonuses.reorderUserBonusQueueItem(id, direction);
  }

  protected sendRemoval(id: number): Observable<unknown> {
    return this.bonuses.cancelUserBonusQueueItem(id);
  }
}
