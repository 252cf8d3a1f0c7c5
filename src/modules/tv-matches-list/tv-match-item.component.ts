/*
 * Draws one match from two sources: the one handed in by the group, and the states that
 * `MatchesService` tells for its id. Score, start and markets all derive from the merged `match`,
 * so they change together. The row looks up its markets by the columns of the heading if it gets
 * any, else it chooses them itself, and it names those that the heading leaves open.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { PrimaryMarketTypesService } from '@modules/core/api/classic/primary-market-types.service';
import { EParticipant } from '@modules/shared/enums/e-participant.enum';
import { formatDate } from '@modules/shared/helpers/date';
import { MatchPeriodTypeComponent } from '@modules/shared/match-labels/match-period-type.component';
import { Match } from '@modules/shared/models/match';
import { ScorePipe } from '@modules/shared/pipes/score.pipe';
import { switchMap } from 'rxjs';
import { chooseTvMarkets } from './choose-tv-markets';
import { TvMarketSelectionsComponent } from './tv-market-selections.component';

/** One match on a shop's screen, with its score and three of its markets as they stand now. */
@Component({
  selector: 'div[tv-match-item]',
  imports: [MatchPeriodTypeComponent, ScorePipe, TvMarketSelectionsComponent],
  templateUrl: './tv-match-item.component.html',
  styleUrl: './tv-match-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvMatchItemComponent {
  readonly matchData = input.required<Match>();
  /** The primary columns that a heading names, in its order. Without any, the row chooses its markets. */
  readonly marketsIds = input<readonly number[]>([]);
  /** Which of the row's markets a heading names, by their places. The row names the others itself. */
  readonly namedColumns = input<readonly (number | undefined)[]>([]);
  readonly live = input(false, { transform: booleanAttribute });

  protected readonly EParticipant = EParticipant;
  private readonly matches = inject(MatchesService);
  private readonly types = inject(PrimaryMarketTypesService).types;
  /**
   * The computed id keeps a new object for the same match from causing a new subscription, and
   * `switchMap` leaves the former match when the id changes.
   */
  private readonly told = toSignal(
    toObservable(computed(() => this.matchData().id)).pipe(switchMap((id) => this.matches.getMatchSubject(id))),
  );
  /**
   * The input serves until something has been told; from then on what was told comes first.
   */
  protected readonly match = computed(() => this.told() ?? this.matchData());
  protected readonly sportsGroups = computed(() => this.match().sportsGroups ?? []);
  protected readonly startHour = computed(() => formatDate(this.match().date, 'HH:mm'));
  protected readonly startDay = computed(() => formatDate(this.match().date, 'dd.MM'));
  protected readonly markets = computed(() => {
    const { primaryMarkets = [] } = this.match();
    const ids = this.marketsIds();
    // The places follow the heading, so a missing market leaves a gap. With ids 51 and 52 and a
    // match that has only 52, the first place stays undefined and 52 keeps the second.
    return ids.length > 0
      ? [0, 1, 2].map((place) => primaryMarkets.find(({ primaryColumn }) => primaryColumn === ids[place]))
      : chooseTvMarkets(primaryMarkets);
  });
  /**
   * Only a gap in `namedColumns` lets the row show a name, so none stands both above and in it.
   * `NaN` replaces the column of a missing market, and the lookup then finds no type.
   */
  protected readonly ownNames = computed(() =>
    this.markets().map((market, place) =>
      this.namedColumns()[place] === undefined ? this.types().get(market?.primaryColumn ?? NaN)?.name : undefined,
    ),
  );
}
