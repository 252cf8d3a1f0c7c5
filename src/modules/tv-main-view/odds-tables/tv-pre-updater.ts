/*
 * Requests the matches of a fixed time window for a list of sports. It waits for the first list,
 * then passes the ids and both ends of the window to the repository.
 */
import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { SubscriptionBy } from '@modules/matches-container/updaters/subscription-by.enum';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { FixedListUpdater } from '@modules/top-five/fixed-list-updater';
import { SoonPreDisciplines } from '@modules/top-five/soon/soon-pre-disciplines';
import { addHours } from 'date-fns/addHours';
import { Observable, switchMap, take } from 'rxjs';

/** From the moment when the table opens. */
const HOURS = 4;

/** The matches that start in the next hours, of the first sports that have any to come. */
@Injectable()
export class TvPreUpdater extends FixedListUpdater {
  private readonly repository = inject(MatchesRepository);
  private readonly disciplines$ = inject(SoonPreDisciplines).disciplines$;
  /**
   * Set once per instance, so the window does not move: a table opened at 14:00 asks for matches
   * up to 18:00, however late the request goes out. dateTo is worked out from this field and has
   * to stay below it.
   */
  private readonly dateFrom = new Date(operatorNow());
  private readonly dateTo = addHours(this.dateFrom, HOURS);

  protected override readonly subscriptionBy = SubscriptionBy.discipline;

  /**
   * Without take(1) a later list of sports would make switchMap drop the running request and send
   * another.
   */
  protected override requestPackage(): Observable<FullPackageApi2> {
    return this.disciplines$.pipe(
      take(1),
      switchMap((disciplines) =>
        this.repository.getPrematchesViewFiltered(pluck(disciplines, 'id'), this.dateFrom, this.dateTo),
      ),
    );
  }
}
