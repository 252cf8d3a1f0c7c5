import { HttpErrorResponse } from '@angular/common/http';
import { computed, effect, inject, Injectable, linkedSignal, Provider, Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { updateMatch, withPeriod } from '@modules/core/api/classic/match-changes';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { MarketsOfGroup } from '@modules/core/api/classic/sort-markets-by-group';
import { Loader } from '@modules/core/loading/loader';
import { FavouriteMarketsService } from '@modules/markets-list/favourite-markets.service';
import { LinesOfRows } from '@modules/markets-list/lines-of-rows.service';
import { ListsInTurn } from '@modules/markets-list/lists-in-turn.service';
import { MarketsTab } from '@modules/match-details/match-markets-view/markets-bar.component';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { RecentChanges } from '@modules/shared/helpers/recent-changes';
import { Market } from '@modules/shared/models/market';
import { Match } from '@modules/shared/models/match';
import { differenceInDays } from 'date-fns';
import { catchError, EMPTY, filter, map, merge, Observable, switchMap, tap, throwError } from 'rxjs';
import { keepSameGroups, keepSameMarkets, renewMarket } from './keep-same-markets';
import { SingleMatchPictures } from './single-match-pictures';

type MatchId = Match['id'];

/** So many days after its start a match has no page any more. */
const GONE_AFTER_DAYS = 7;

/** Where the screens of a match differ. */
export interface SingleMatchOptions {
  /** The match is unknown, or was over long ago. Without it the screen stays as it is. */
  readonly onGone?: () => void;
  /** The half of the panoramic view whose pinned markets follow what this screen shows; none for a small cell. */
  readonly container?: () => ScenicViewContainer | undefined;
}

/** For the component that shows the match. Its `load-state` tells how the loading goes. */
export function provideSingleMatch(): Provider[] {
  return [Loader, LinesOfRows, ListsInTurn, SingleMatchStore];
}

/**
 * One first-generation match for one screen: its record and markets as the socket keeps them, and what can be watched
 * of it.
 *
 *     constructor() {
 *       this.store.follow(this.matchId, { onGone: () => this.navigation.navigateToHome() });
 *     }
 */
@Injectable()
export class SingleMatchStore {
  private readonly matches = inject(MatchesService);
  private readonly loader = inject(Loader);
  private readonly favourites = inject(FavouriteMarketsService);

  private readonly followed = signal<{ readonly id: Signal<MatchId | undefined> } & SingleMatchOptions>({
    id: signal(undefined),
  });
  private readonly matchId = computed(() => Number(this.followed().id()) || undefined);
  private readonly latest = signal<Match | undefined>(undefined);
  private readonly markets = signal<readonly Market[]>([]);
  private readonly goneId = signal<number | undefined>(undefined);
  private readonly news = new RecentChanges<Match>();

  /** A new object for each change. Nothing while the match that was asked for is still to come. */
  readonly match = computed(() => {
    const match = this.latest();
    return match?.id === this.matchId() ? match : undefined;
  });
  /** The operator doesn't know the match, or it was over long ago. */
  readonly isGone = computed(() => this.goneId() !== undefined && this.goneId() === this.matchId());
  /** With what the sport makes of its period. */
  readonly stats = computed(() => this.match()?.stats);

  private readonly isVisible = computed(() => !!this.match()?.isVisible);
  /**
   * All that the user may see. Groups and markets stay the same objects while nothing but their odds changes: those of
   * now are told by `RateButtonService`.
   */
  readonly marketsGroups = linkedSignal<readonly MarketsOfGroup[], readonly MarketsOfGroup[]>({
    source: () => {
      const markets = this.markets();
      const match = this.isVisible() ? untracked(this.match) : undefined;
      return (match && this.matches.sortMarketsByGroup(markets, match)) ?? [];
    },
    computation: (groups, former) => keepSameGroups(former?.value ?? [], groups),
  }).asReadonly();

  private readonly chosenGroupId = linkedSignal<number | undefined, number | undefined>({
    source: this.matchId,
    computation: () => undefined,
  });
  /** That of the chosen tab; none stands for "tudo". */
  readonly chosenGroup = computed(() => this.marketsGroups().find(({ group }) => group.id === this.chosenGroupId()));
  readonly shownGroups = computed(() => {
    const chosen = this.chosenGroup();
    return chosen ? [chosen] : this.marketsGroups();
  });
  /** For the bar above the markets. */
  readonly tabs = computed(() =>
    this.marketsGroups().map(({ group: { id, name } }): MarketsTab => ({
      id,
      name,
      isActive: id === this.chosenGroup()?.group.id,
    })),
  );
  readonly pictures = new SingleMatchPictures(this.match);

  constructor() {
    this.loader
      .followWithChannels((id) => this.request(id), toObservable(this.matchId))
      .pipe(takeUntilDestroyed())
      .subscribe(({ match }) => this.hold(match));
    toObservable(computed(() => this.match()?.id))
      .pipe(
        switchMap((id) => (id === undefined ? EMPTY : this.followSocket(Number(id)))),
        takeUntilDestroyed(),
      )
      .subscribe();
    effect(() => this.announceLabels());
  }

  /** From now on the store shows the match whose id the signal holds. */
  follow(id: Signal<MatchId | undefined>, options: SingleMatchOptions = {}): void {
    this.followed.set({ ...options, id });
  }

  /** Without an id: the tab "tudo". */
  chooseGroup(groupId?: number): void {
    this.chosenGroupId.set(groupId);
  }

  private request(id: number | undefined): Observable<{ match: Match; matches: { id: string }[] }> {
    if (id === undefined) {
      return EMPTY;
    }
    return this.matches.matchSubscription(id).pipe(
      filter((match) => !this.isOver(id, match)),
      map((match) => ({ match, matches: [{ id: String(match.id) }] })),
      catchError((error: unknown) => {
        if (error instanceof HttpErrorResponse && error.status === 404) {
          this.leave(id);
          return EMPTY;
        }
        return throwError(() => error);
      }),
    );
  }

  /** The server answers with an empty record, too. */
  private isOver(id: number, { id: foundId, date }: Match): boolean {
    const isOver = !foundId || differenceInDays(operatorNow(), date) >= GONE_AFTER_DAYS;
    if (isOver) {
      this.leave(id);
    }
    return isOver;
  }

  private leave(id: number): void {
    this.goneId.set(id);
    this.followed().onGone?.();
  }

  private hold(match: Match): void {
    const latest = this.matches.markets.value.filter(({ matchId }) => matchId === match.id);
    const news = this.news.since(this.loader.askedAt).get(String(match.id));
    this.markets.update((held) => keepSameMarkets(held, latest));
    this.latest.set(news ? updateMatch(match, news) : withPeriod(match));
  }

  private followSocket(id: number): Observable<unknown> {
    const { marketUpdater, wsService } = this.matches;
    const sportId = untracked(this.match)?.sportsGroups[0]?.id;
    return new Observable((subscriber) => {
      this.matches.subscribeChannel('markets', id);
      // The record of this one match is enough: no list is kept for the sport.
      wsService.subscribe('matches', sportId);
      subscriber.add(() => {
        this.matches.unsubscribeChannel('markets', id);
        wsService.unsubscribe('matches', sportId);
      });
      return merge(
        wsService.matchTold.pipe(
          filter((told) => told.id === id),
          tap((told) => {
            this.news.add(String(id), told);
            this.latest.update((match) => match && updateMatch(match, told));
          }),
        ),
        marketUpdater.pipe(
          filter(({ market }) => market.matchId === id),
          tap(({ market }) => this.markets.update((held) => renewMarket(held, market))),
        ),
      ).subscribe(subscriber);
    });
  }

  /** Only markets that are on the screen can be shown alone. */
  private announceLabels(): void {
    const labels = new Set(this.shownGroups().flatMap(({ markets }) => markets.map(({ label }) => label)));
    const container = this.followed().container?.();
    const { firstContainerAllMarketLabelsChange$: first, secondContainerAllMarketLabelsChange$: second } =
      this.favourites;
    if (container) {
      untracked(() => (container === ScenicViewContainer.first ? first : second).next([...labels]));
    }
  }
}
