import { computed, inject, Injectable, Provider, Signal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { MatchesService } from '@modules/core/api/classic/matches.service';
import { MarketsOfGroup } from '@modules/core/api/classic/sort-markets-by-group';
import { Loader } from '@modules/core/loading/loader';
import { ScenicViewContainer } from '@modules/scenic-view/scenic-view-container.enum';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { Match } from '@modules/shared/models/match';
import { Stats } from '@modules/shared/models/stats';
import { map } from 'rxjs';
import { SingleMatchPictures } from './single-match-pictures';

type MatchId = Match['id'];

/** Where the screens of a match differ. */
export interface SingleMatchOptions {
  /** The match is unknown, or was over long ago. Without it the screen stays as it is. */
  readonly onGone?: () => void;
  /** The half of the panoramic view whose pinned markets follow what this screen shows; none for a small cell. */
  readonly container?: () => ScenicViewContainer | undefined;
}

/** For the component that shows the match. Its `load-state` tells how the loading goes. */
export function provideSingleMatch(): Provider[] {
  return [Loader, SingleMatchStore];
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

  private readonly matchId = signal<Signal<MatchId | undefined>>(signal(undefined));
  private readonly chosenGroupId = signal<number | undefined>(undefined);

  private readonly loaded = toSignal(
    this.loader.followWithChannels(
      (id) => this.matches.matchSubscription(id).pipe(map((match) => ({ match, matches: [{ id: String(match.id) }] }))),
      toObservable(computed(() => this.matchId()())).pipe(filterDefined()),
    ),
  );

  /** Its latest record, a new object for each change. Nothing while the match that was asked for is still to come. */
  readonly match = computed(() => {
    const match = this.loaded()?.match;
    return match && match.id === Number(this.matchId()()) ? match : undefined;
  });
  /** With what the sport makes of its period. */
  readonly stats = computed(() => {
    const { stats, sportsGroups = [] } = this.match() ?? {};
    const latest = stats && new Stats(stats);
    latest?.getPeriodDependedData(sportsGroups[0]?.label ?? '');
    return latest;
  });
  /** All that the user may see. Groups and markets stay the same objects while nothing but their odds changes. */
  readonly marketsGroups = computed<readonly MarketsOfGroup[]>(() => {
    const match = this.match();
    return (match && this.matches.sortMarketsByGroup(match.markets, match)) ?? [];
  });
  /** That of the chosen tab; none stands for "tudo". */
  readonly chosenGroup = computed(() => this.marketsGroups().find(({ group }) => group.id === this.chosenGroupId()));
  readonly shownGroups = computed(() => {
    const chosen = this.chosenGroup();
    return chosen ? [chosen] : this.marketsGroups();
  });
  readonly pictures = new SingleMatchPictures(this.match);

  /** From now on the store shows the match whose id the signal holds. */
  follow(matchId: Signal<MatchId | undefined>, _options: SingleMatchOptions = {}): void {
    this.matchId.set(matchId);
  }

  /** Without an id: the tab "tudo". */
  chooseGroup(groupId?: number): void {
    this.chosenGroupId.set(groupId);
  }
}
