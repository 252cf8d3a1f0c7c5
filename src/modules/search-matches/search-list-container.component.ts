import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { drawRowsInSteps } from '@modules/matches-container/lists/draw-rows-in-steps';
import { FoldedGroups } from '@modules/matches-container/lists/folded-groups';
import { MatchesContainerController } from '@modules/matches-container/engine/matches-container.controller';
import { MatchesDataProvider } from '@modules/matches-container/engine/matches-data-provider';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { LeagueToggleComponent } from '@modules/matches-container/widgets/league-toggle/league-toggle.component';
import { MarketBarComponent } from '@modules/matches-container/widgets/market-bar/market-bar.component';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import {
  combineLatest,
  debounceTime,
  delay,
  filter,
  map,
  Observable,
  of,
  race,
  startWith,
  switchMap,
  take,
  timer,
} from 'rxjs';

/** How long new rows wait for their odds. */
const ODDS_WAIT = 1000;
/** The engine hands out loaded markets, and loaded matches, within these times. */
const MARKETS_DELAY = 20;
const MATCHES_DELAY = 100;

/** Leagues with an icon of their own, by label. The others have the flag of their region. */
const LEAGUE_ICONS: Readonly<Record<string, string>> = {
  'fifa-fa-cup': 'cyber-matches-fifa-fa-cup',
  'fifa-champions-league': 'cyber-matches-fifa-champions-league',
};

/** The matches that a search has found, by sport and league. The last list stays until the next one has loaded. */
@Component({
  selector: 'search-list-container',
  imports: [
    LeagueToggleComponent,
    LoadFailedComponent,
    MarketBarComponent,
    MatchesLoadingComponent,
    MatchRowComponent,
    NoContentComponent,
  ],
  templateUrl: './search-list-container.component.html',
  styleUrl: './search-list-container.component.scss',
  providers: [provideMatchesEngine({ withoutDataStorage: true })],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchListContainerComponent {
  readonly matchesIds = input.required<readonly string[]>();
  /** While a newer search has failed, which is said above the list. */
  readonly isOutdated = input(false);

  private readonly controller = inject(MatchesContainerController);
  private readonly provider = inject(MatchesDataProvider);
  private readonly selectors = inject(MatchesDataSelectors);

  private readonly disciplines = toSignal(
    this.selectors.getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder().pipe(
      this.selectors.moveRegionsFromCMStoTopOfDisciplines(inject(PromotedEventsService)),
      switchMap((disciplines) =>
        disciplines.length > 0 ? this.waitForOdds().pipe(map(() => disciplines)) : of(disciplines),
      ),
    ),
    { initialValue: [] },
  );
  protected readonly foldedDisciplines = new FoldedGroups();
  protected readonly foldedLeagues = new FoldedGroups();
  protected readonly blocks = drawRowsInSteps(this.disciplines, this.foldedDisciplines, this.foldedLeagues);
  /** Whether none of the loaded matches can be shown: such as have no market. */
  protected readonly isEmpty = toSignal(
    this.selectors.isDataLoaded().pipe(
      switchMap((isLoaded) =>
        isLoaded ? this.selectors.getMatches().pipe(debounceTime(MATCHES_DELAY)) : of(undefined),
      ),
      map((matches) => matches?.length === 0),
    ),
  );
  /** A list that is there already loads anew without a word: nothing moves below the finger. */
  protected readonly hasFailed = toSignal(
    this.selectors.isDataLoaded().pipe(
      switchMap((isLoaded) =>
        isLoaded
          ? of(false)
          : this.provider.matchesNotFound().pipe(
              map(() => true),
              startWith(false),
            ),
      ),
    ),
  );

  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  /** The chosen column of each discipline. */
  protected readonly columns = toSignal(this.selectors.getPrimaryColumn());

  constructor() {
    effect(() => {
      this.matchesIds();
      untracked(() => this.load());
    });
  }

  getSearchListZvkIconName(leagueLabel: string): string | undefined {
    return LEAGUE_ICONS[leagueLabel];
  }

  protected load(): void {
    this.controller.configChange({ selectedMatchesIds: this.matchesIds() });
  }

  /** So that new rows don't show up without their odds. */
  private waitForOdds(): Observable<unknown> {
    const odds$ = combineLatest([this.selectors.isMarketsLoaded(), this.provider.getPrimaryColumnsConfig()]).pipe(
      filter(([areLoaded, columns]) => areLoaded && columns.length > 0),
      delay(MARKETS_DELAY),
    );
    return race(odds$, timer(ODDS_WAIT)).pipe(take(1));
  }
}
