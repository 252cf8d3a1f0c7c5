/*
 * Lists the coming matches of the leagues handed in, grouped by sport and league. The league ids
 * go through the updater to the engine, whose selectors give back groups that the sorter puts in
 * order for the template. The ids of single matches take another way: they only narrow what the
 * selectors hand out and cause no request here.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { announceMatchesList } from '../lists/announce-matches-list';
import { isListReady } from '../lists/is-list-ready';
import { provideMatchesEngine } from '../engine/provide-matches-engine';
import { MatchesByDisciplineComponent } from '../lists/matches-by-discipline.component';
import { MatchesLoadingComponent } from '../lists/matches-loading.component';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { CmsPromotedSorter } from './cms-promoted-sorter';
import { SelectedSportsViewUpdater } from './selected-sports-view-updater';

/** The coming matches of chosen leagues, by sport and league, the promoted ones first. */
@Component({
  selector: 'selected-sports-view-container',
  imports: [MatchesByDisciplineComponent, MatchesLoadingComponent],
  template: `
    @if (isReady()) {
      <matches-by-discipline
        [disciplines]="disciplines() ?? []"
        [showDisciplineHeader]="showDisciplineHeader()"
        [showLeagueHeader]="showLeagueHeader()"
      />
    } @else {
      <matches-loading [headings]="showLeagueHeader() ? 3 : 1" [matches]="selectedMatchesIds()?.length" />
    }
  `,
  providers: [provideMatchesEngine(), SelectedSportsViewUpdater, CmsPromotedSorter],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedSportsViewContainerComponent {
  readonly selectedLeaguesIds = input<readonly number[]>();
  /** While there are some, only these matches are listed. */
  readonly selectedMatchesIds = input<readonly string[]>();
  readonly showDisciplineHeader = input(true);
  readonly showLeagueHeader = input(true);

  private readonly selectors = inject(MatchesDataSelectors);

  /**
   * Until this turns true the template draws placeholders, as many matches as there are chosen ids
   * if those are known.
   */
  protected readonly isReady = isListReady();
  /**
   * Undefined before the first list, which the template replaces with an empty one.
   */
  protected readonly disciplines = toSignal(
    this.selectors
      .getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder()
      .pipe(inject(CmsPromotedSorter).sortGroupedByDisciplineAndLeaguesMatchesByRecommendationsPositionOperator()),
  );

  constructor() {
    const updater = inject(SelectedSportsViewUpdater);
    const playerBets = inject(PlayerBetsService);
    announceMatchesList();
    // The storage is set up before any league is known. Effects run after the constructor, so the
    // first ids arrive later.
    updater.init();
    effect(() => {
      const ids = this.selectedLeaguesIds();
      // Only the input may start the effect again, not a signal that these calls happen to read.
      untracked(() => {
        playerBets.checkIsPlayerBetAvailableForSingleLeague(ids);
        // Undefined means that the parent has not chosen yet and is held back. An empty list is a
        // choice and goes on to the updater.
        if (ids) {
          updater.leagues$.next(ids);
        }
      });
    });
    effect(() => {
      const ids = this.selectedMatchesIds();
      // To the selectors an empty list means that no match passes, and null that all do. An empty
      // choice therefore has to become null.
      this.selectors.filterMatchesByIds$.next(ids?.length ? ids : null);
    });
  }
}
