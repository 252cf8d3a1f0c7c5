import { inject } from '@angular/core';
import { SingleMatchViewParentType } from '@modules/shared/enums/single-match-view-parent-type.enum';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { MatchStatsApi2 } from '@modules/shared/models/match-stats-api2';
import { MatchLinkExtras, SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { MatchVisuStreamHelper } from '@modules/visualizations/match-visu-stream-helper.service';
import {
  combineLatest,
  defer,
  delay,
  distinctUntilChanged,
  filter,
  map,
  merge,
  Observable,
  of,
  OperatorFunction,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { LIST_PACE } from '../engine/engine-timers';
import { MatchesDataProvider } from '../engine/matches-data-provider';

/** What rows and odds buttons follow: each record has its own stream, which keeps no pace. */
export abstract class RecordSelectors {
  protected readonly provider = inject(MatchesDataProvider);
  private readonly visualisations = inject(MatchVisuStreamHelper);
  private readonly links = inject(SingleMatchViewService);
  /** What can be watched depends on it. */
  protected readonly userInfo$ = inject(UserQueries).infoResponseSubject$;

  /** The match, again when something has changed that its row shows. */
  getMatchSocket({ id }: Pick<MatchApi2, 'id'>): Observable<MatchApi2> {
    return this.provider.getMatchUpdateWs(id).pipe(distinctUntilChanged((a, b) => this.looksSame(a, b)));
  }

  getMatchStatsSocket({ id, discipline }: Pick<MatchApi2, 'id' | 'discipline'>): Observable<MatchStatsApi2> {
    return this.provider.getMatchStatsUpdateWs(id).pipe(tap((stats) => stats.setDisciplineLabel(discipline.label)));
  }

  /** One value, at once: null for a match that has no statistics now. */
  getMatchStatsSocketIfExist(match: Pick<MatchApi2, 'id' | 'discipline'>): Observable<MatchStatsApi2 | null> {
    return merge(this.getMatchStatsSocket(match), of(null)).pipe(take(1));
  }

  getMarketSocket({ id }: Pick<MarketApi2, 'id'>): Observable<MarketApi2> {
    return this.provider.getMarketUpdateWs(id);
  }

  /** One value, as soon as the lists hold all markets of the match: one that is missing then doesn't exist. */
  getMarketsKnown({ id }: Pick<MatchApi2, 'id'>): Observable<boolean> {
    return this.provider.areMarketsKnown(id).pipe(filter(Boolean), take(1), delay(LIST_PACE));
  }

  /** The market, again when it opens, closes or is suspended; its odds may be old. */
  getMarketSocketWatchedState(market: Pick<MarketApi2, 'id'>): Observable<MarketApi2> {
    return this.getMarketSocket(market).pipe(distinctUntilChanged((a, b) => a.state.status === b.state.status));
  }

  /** From a list of markets to their live records by id, in a new object at each change. */
  selectMarketSocketForMarkets(): OperatorFunction<readonly MarketApi2[], Readonly<Record<string, MarketApi2>>> {
    return switchMap((markets) =>
      markets.length > 0
        ? combineLatest(
            Object.fromEntries(
              markets.map((market) => [market.id, this.getMarketSocket(market).pipe(startWith(market))]),
            ),
          )
        : of({}),
    );
  }

  /** Whether the user may watch the match on television. */
  hasTvStream(): OperatorFunction<MatchApi2, boolean> {
    return this.selectForUser((match) => this.visualisations.hasTvStream(match));
  }

  /** The first of the icons by which a row tells how the match can be watched. */
  mapToVisuType(): OperatorFunction<MatchApi2, 'vizu' | 'twitch' | 'tv' | null> {
    const { visualisations } = this;
    return this.selectForUser((match) => {
      if (visualisations.hasMatchStatscoreVisu(match) || visualisations.hasMatchBcVisu(match)) {
        return 'vizu';
      }
      if (visualisations.hasMatchTwitch(match)) {
        return 'twitch';
      }
      return visualisations.hasTvStream(match) || visualisations.hasMatchYouTube(match) ? 'tv' : null;
    });
  }

  /** One address: that of the match's page, in the section of the parent type. */
  getMatchLink(
    match: MatchApi2,
    extras?: MatchLinkExtras,
    parentViewType?: SingleMatchViewParentType,
  ): Observable<string> {
    return defer(() => of(this.links.getLinkToMatchApi2(match, extras, parentViewType)));
  }

  private selectForUser<Result>(select: (match: MatchApi2) => Result): OperatorFunction<MatchApi2, Result> {
    return (match$) =>
      combineLatest([match$, this.userInfo$]).pipe(
        map(([match]) => select(match)),
        distinctUntilChanged(),
      );
  }

  private looksSame(a: MatchApi2, b: MatchApi2): boolean {
    return (
      a.state.status === b.state.status &&
      a.state.isLive === b.state.isLive &&
      a.marketsCount === b.marketsCount &&
      a.info === b.info &&
      a.livescoreproId === b.livescoreproId &&
      a.scoreframeId === b.scoreframeId &&
      this.visualisations.hasTvStream(a) === this.visualisations.hasTvStream(b)
    );
  }
}
