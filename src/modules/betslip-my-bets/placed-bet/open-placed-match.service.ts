import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { leavesPage } from '@modules/core/api-repository/leaves-page';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { OpenMatchExtras, SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { defaultIfEmpty, defer, from, map, merge, Observable, Subject, takeUntil } from 'rxjs';

/** The match of a placed bet, as the offer has it now. */
export interface OfferedMatch {
  readonly isLive: boolean;
  readonly isPre: boolean;
  readonly takesBets: boolean;
  /** Discipline, region and league. */
  readonly groupIds: readonly number[];
  readonly open: (extras?: OpenMatchExtras) => void;
}

/** The way from a placed bet to the page of its match, while the match is in the offer. */
@Injectable({ providedIn: 'root' })
export class OpenPlacedMatchService {
  private readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  private readonly matches = inject(MatchesService);
  private readonly repository = inject(MatchesRepository);
  private readonly matchView = inject(SingleMatchViewService);
  private readonly toggle = inject(ToggleService);
  private readonly router = inject(Router);
  private readonly asked$ = new Subject<void>();

  /** From the betslip's panel, which stays open where there is no page to go to. */
  open(matchId: number | string, isEsport: boolean): Observable<void> {
    return this.find(matchId).pipe(
      map((match) => {
        if (match?.takesBets) {
          this.toggle.toggle(false);
          match.open(isEsport ? { queryParams: { fromEsport: 'true' } } : {});
        }
      }),
    );
  }

  /**
   * Undefined when the offer can't tell. A late answer leads nobody away: there is none after the next question, nor once
   * the user has set off for another page.
   */
  find(matchId: number | string): Observable<OfferedMatch | undefined> {
    return defer(() => {
      this.asked$.next();
      return (this.isApi2Enabled ? this.findApi2(matchId) : this.findApi1(matchId)).pipe(
        catchToEmpty(),
        defaultIfEmpty(undefined),
        takeUntil(merge(this.asked$, leavesPage(this.router))),
      );
    });
  }

  private findApi1(matchId: number | string): Observable<OfferedMatch> {
    return from(this.matches.getMatchById(Number(matchId))).pipe(
      map((match) => ({
        isLive: match.isLive,
        isPre: match.isPre,
        takesBets: !match.isSuspended && match.isVisible && match.marketsCount !== 0,
        groupIds: match.sportsGroups.map(({ id }) => id),
        open: (extras) => this.matchView.openMatch(match, extras),
      })),
    );
  }

  private findApi2(matchId: number | string): Observable<OfferedMatch> {
    return this.repository.getMatchById(String(matchId)).pipe(
      map((match) => ({
        isLive: match.state.isLive,
        isPre: match.state.isPre,
        takesBets: !match.state.isSuspended && match.state.isVisible && match.marketsCount !== 0,
        groupIds: [match.discipline.id, match.region.id, match.league.id],
        open: (extras) => this.matchView.openMatchApi2(match, extras),
      })),
    );
  }
}
