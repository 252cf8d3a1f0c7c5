import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { Matches } from '@modules/matches-container/selectors/match-groups';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { SportsGroupApi2 } from '@modules/shared/models/sports-group-api2';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { BehaviorSubject, combineLatest, filter, map, merge, Observable, skip, switchMap, takeUntil } from 'rxjs';
import { EsportQueryParams } from './esport-query-params.enum';

/** Which game the user has chosen in a list of e-sport matches. */
@Injectable()
export class EsportMatchesListV2UiHandler {
  private readonly sportsGroups = inject(SportsGroupsRepository);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly query$ = queryOfPage();

  /** Null for all games. */
  readonly activeDiscipline$ = new BehaviorSubject<SportsGroupApi2 | null>(null);
  readonly matches$: Observable<Matches> = combineLatest([
    inject(MatchesDataSelectors).getMatches(),
    this.activeDiscipline$,
  ]).pipe(map(([matches, game]) => (game ? matches.filter(({ discipline }) => discipline.id === game.id) : matches)));

  onActiveDisciplineChange(discipline: SportsGroupApi2): void {
    this.activeDiscipline$.next(discipline);
  }

  onAllDisciplineChange(): void {
    this.activeDiscipline$.next(null);
  }

  /**
   * The address may name a game. That is taken over, and leaves the address without a step in the history, unless the
   * user has chosen another game or page before it is known.
   */
  watchOverEsportsQueryParams(): void {
    this.query$
      .pipe(
        map((query) => Number(query.get(EsportQueryParams.discipline))),
        filter(Boolean),
        switchMap((id) =>
          this.sportsGroups
            .getSportsGroupById(id)
            .pipe(catchToEmpty(), takeUntil(merge(leavesPage(this.router), this.activeDiscipline$.pipe(skip(1))))),
        ),
        filter((discipline) => !!discipline),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((discipline) => {
        this.onActiveDisciplineChange(discipline);
        void this.router.navigate(['/br/e-sport'], { replaceUrl: true });
      });
  }
}
