/*
 * Brings three flows of markets into one set of records: the full answers of the start source,
 * single markets from the socket, and requests for matches that join later. MatchesUpdater decides
 * which channels are followed, which markets may join and which are removed. Socket markets are
 * also remembered as changes, so that an answer asked for before them cannot undo them. On a
 * refresh the markets' answer is handled before the matches' one, and markets opened in the
 * meantime wait between the two.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MarketsGlobalRequester } from '@modules/core/api-repository/markets-global-requester.service';
import { MarketsRepository } from '@modules/core/api-repository/markets-repository.service';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { WebsocketRepository } from '@modules/core/websocket-client/websocket-repository.service';
import { followEach } from '@modules/shared/helpers/follow-each';
import { pluck } from '@modules/shared/helpers/pure-utils';
import { mapPluck } from '@modules/shared/helpers/stream-operators';
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { BehaviorSubject, finalize, map, mergeMap, Observable, Subject, tap } from 'rxjs';
import { closeMarket } from '../engine/close-market';
import { collectArrivedMatches } from '../engine/engine-timers';
import { AddMarketFilterType } from './add-market-filter-type.enum';
import { CommonUpdater } from './common-updater';
import { ListUpdater } from './list-updater';
import { MatchesUpdater } from './matches-updater';
import { isSameMarket } from './updaters-pure-utils';

/** Keeps the markets of a list's matches live. */
@Injectable()
export class MarketsUpdater extends ListUpdater<MarketApi2> {
  private readonly matchesRepository = inject(MatchesRepository);
  private readonly marketsRepository = inject(MarketsRepository);
  private readonly matches = inject(MatchesUpdater);

  /** Told since the last answer was asked for, which lacks them. */
  private opened: readonly MarketApi2[] = [];

  addMarketFilterType?: AddMarketFilterType;

  readonly markets$: Observable<readonly MarketApi2[]> = this.records.list$;
  /** Ids of markets that the socket added or moved to another line, whose names may be missing. */
  readonly missingMarketDesc$ = new Subject<string>();
  /** Ids of matches that have joined the list, while their markets are on their way. */
  readonly awaitedMatches$ = new BehaviorSubject<ReadonlySet<string>>(new Set());

  constructor() {
    // The socket sends whole markets, so a change takes the record's place and nothing is merged.
    super(
      ({ id }) => id,
      (_, market) => market,
    );
    const websocket = inject(WebsocketRepository);
    // Names are kept for as long as this list holds the match; without the release, a list that is
    // gone would go on claiming them.
    const release = inject(MarketsGlobalRequester).keepFor((id) => this.matches.matchHasIndex(id));
    inject(DestroyRef).onDestroy(release);
    inject(CommonUpdater)
      .whileActive(
        this.matches.followed$.pipe(
          mapPluck('id'),
          followEach((id) => websocket.marketsForMatch(id)),
        ),
      )
      .pipe(takeUntilDestroyed())
      .subscribe((market) => {
        // Remembered even if take refuses it: a closed market that is not held yet must still win
        // over an answer on its way that has it open.
        this.changes.add(market.id, market);
        this.take(market);
      });
    // The ids count as awaited at once, before they are collected into a shared request. Because
    // finalize stands outside load, failed attempts that are tried again do not end the waiting.
    this.matches.matchArive$
      .pipe(
        map(({ id }) => id),
        tap((id) => this.awaitedMatches$.next(new Set([...this.awaitedMatches$.value, id]))),
        collectArrivedMatches(),
        mergeMap((ids) => this.load(this.request(ids)).pipe(finalize(() => this.endWaiting(ids)))),
        takeUntilDestroyed(),
      )
      .subscribe((markets) => this.add(markets));
    // The matches of an answer follow its markets.
    this.matches.setupFromSource$.pipe(takeUntilDestroyed()).subscribe(() => {
      // They go through take again, as their match may have left with the new answer or the filter
      // may refuse them.
      this.opened.forEach((market) => this.take(market));
      this.opened = [];
    });
    this.matches.matchesLeft$.pipe(takeUntilDestroyed()).subscribe((matches) => this.removeOfMatches(matches));
  }

  getMarketUpdate(id: string): Observable<MarketApi2> {
    return this.records.streams.watch(id);
  }

  protected override start(markets: readonly MarketApi2[], changes: ReadonlyMap<string, MarketApi2>): void {
    // Copied first, since super.start replaces the records.
    const former = [...this.records.values()];
    super.start(markets, changes);
    former
      .filter(({ id }) => !this.records.has(id))
      .forEach((market) => this.records.streams.tellLast(market.id, closeMarket(market)));
    // For example, "bc:1/2" opened after the request: the answer lacks it, so it is put aside
    // until the matches are in place.
    this.opened = [...changes.values()].filter(({ id }) => !this.records.has(id));
  }

  private take(market: MarketApi2): void {
    const held = this.records.get(market.id);
    if (held) {
      if (!isSameMarket(held, market)) {
        this.records.put(market);
      }
      // Compares with the record read before the replacement; a market whose line becomes 2.5 may
      // need another name.
      if (held.line !== market.line) {
        this.missingMarketDesc$.next(market.id);
      }
    } else if (this.canJoin(market)) {
      this.records.put(market);
      this.missingMarketDesc$.next(market.id);
    }
  }

  private canJoin({ state, matchId, primaryColumn, isPrimary }: MarketApi2): boolean {
    if (!state.isVisible || !this.matches.matchHasIndex(matchId)) {
      return false;
    }
    // An unset filter, like primaryColumnOptional, lets in any visible market of a held match.
    switch (this.addMarketFilterType) {
      case AddMarketFilterType.primaryColumnMandatory:
        return !!primaryColumn;
      case AddMarketFilterType.isPrimaryOnly:
        return isPrimary;
      default:
        return true;
    }
  }

  private endWaiting(matchesIds: readonly string[]): void {
    // A new set is emitted, not the old one altered, so earlier values stay as subscribers
    // received them.
    const others = [...this.awaitedMatches$.value].filter((id) => !matchesIds.includes(id));
    this.awaitedMatches$.next(new Set(others));
  }

  private request(matchesIds: readonly string[]): Observable<readonly MarketApi2[]> {
    return this.addMarketFilterType === AddMarketFilterType.primaryColumnMandatory
      ? this.matchesRepository.getPrimaryMarketsForMatchesIds(matchesIds, true)
      : this.marketsRepository.getMarketsForMatchesIds(matchesIds);
  }

  private add(markets: readonly MarketApi2[]): void {
    for (const market of markets) {
      // A market already held came by socket during the request and is kept, and a match may have
      // left since it was asked for. Closed markets are added too; the visible list leaves them
      // out, and they can open again as held records.
      if (!this.records.has(market.id) && this.matches.matchHasIndex(market.matchId)) {
        this.records.put(market);
      }
    }
  }

  private removeOfMatches(matches: readonly MatchApi2[]): void {
    const matchesIds = new Set(pluck(matches, 'id'));
    for (const market of this.records.values()) {
      if (matchesIds.has(market.matchId)) {
        this.records.remove(market.id);
      }
    }
  }
}
