import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { SingleMatchViewService } from '@modules/single-match-view/single-match-view.service';
import { from, map, Observable } from 'rxjs';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';

interface OfferedMatch {
  readonly isOpen: boolean;
  readonly open: () => void;
}

/** The way from a placed bet in the betslip's panel to the page of its match, while the match is in the offer. */
@Injectable({ providedIn: 'root' })
export class OpenPlacedMatchService {
  private readonly isApi2Enabled = inject(EnvironmentHelper).environment.api2Enabled;
  private readonly matches = inject(MatchesService);
  private readonly repository = inject(MatchesRepository);
  private readonly matchView = inject(SingleMatchViewService);
  private readonly toggle = inject(ToggleService);

  /** The panel stays open where there is no page to go to. */
  open(matchId: number | string, isEsport: boolean): Observable<void> {
    const extras = isEsport ? { queryParams: { fromEsport: 'true' } } : {};
    return (this.isApi2Enabled ? this.findApi2(matchId, extras) : this.findApi1(matchId, extras)).pipe(
      map(({ isOpen, open }) => {
        if (isOpen) {
          this.toggle.toggle(false);
          open();
        }
      }),
      catchToEmpty(),
    );
  }

  private findApi1(matchId: number | string, extras: object): Observable<OfferedMatch> {
    return from(this.matches.getMatchById(Number(matchId))).pipe(
      map((match) => ({
        isOpen: !match.isSuspended && match.isVisible && match.marketsCount !== 0,
        open: () => this.matchView.openMatch(match, extras),
      })),
    );
  }

  private findApi2(matchId: number | string, extras: object): Observable<OfferedMatch> {
    return this.repository.getMatchById(String(matchId)).pipe(
      map((match) => ({
        isOpen: !match.state.isSuspended && match.state.isVisible && match.marketsCount !== 0,
        open: () => this.matchView.openMatchApi2(match, extras),
      })),
    );
  }
}
