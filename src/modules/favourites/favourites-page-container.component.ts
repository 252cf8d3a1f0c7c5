/*
 * Lists the matches of given leagues and switches between a loading view, the list and a note that
 * there is nothing. Two effects carry the inputs into the matches engine: the league ids go to
 * SelectedSportsViewUpdater, the match ids become a filter in the selectors. The grouped matches
 * come back as arranged, and disciplines puts them in the wanted order. The updater is provided
 * here, so each instance of the component has its own.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { announceMatchesList } from '@modules/matches-container/lists/announce-matches-list';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesByDisciplineComponent } from '@modules/matches-container/lists/matches-by-discipline.component';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { SelectedSportsViewUpdater } from '@modules/matches-container/selected-sports-view/selected-sports-view-updater';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { putLeaguesInOrder } from '@modules/matches-container/selectors/promoted-order';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';

/** The matches of some leagues with their odds, by sport and league. */
@Component({
  selector: 'favourites-page-container',
  imports: [MatchesByDisciplineComponent, MatchesLoadingComponent, NoContentComponent],
  template: `
    @if (!isReady()) {
      <matches-loading [headings]="2" [matches]="selectedMatchesIds()?.length" />
    } @else if (disciplines()?.length) {
      <matches-by-discipline
        [disciplines]="disciplines()!"
        [hasFavourites]="showFavourites()"
        [hasMarketsByLeague]="true"
      />
    } @else {
      <no-content [isProjectionTitle]="true" title="não há eventos disponíveis" />
    }
  `,
  providers: [provideMatchesEngine(), SelectedSportsViewUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavouritesPageContainerComponent {
  readonly selectedLeaguesIds = input.required<readonly number[]>();
  /** While there are some, only these matches are listed. */
  readonly selectedMatchesIds = input<readonly string[]>();
  /** The leagues stand as their ids do. */
  readonly isInGivenOrder = input(false, { transform: booleanAttribute });
  /** Whether the leagues have a heart. */
  readonly showFavourites = input(true);

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly isReady = isListReady();
  /**
   * Undefined until the selectors first emit, which is why disciplines tests it before sorting.
   */
  private readonly arranged = toSignal(
    this.selectors
      .getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder()
      .pipe(this.selectors.moveRegionsFromCMStoTopOfDisciplines(inject(PromotedEventsService))),
  );

  /**
   * The league ids are read only when their order is asked for. Otherwise a change of them reaches
   * the list only by way of new data from the selectors.
   */
  protected readonly disciplines = computed(() => {
    const disciplines = this.arranged();
    return disciplines && this.isInGivenOrder()
      ? putLeaguesInOrder(disciplines, this.selectedLeaguesIds())
      : disciplines;
  });

  constructor() {
    // Effects run after the constructor, so init has been called before the first league ids
    // arrive.
    const updater = inject(SelectedSportsViewUpdater);
    announceMatchesList();
    updater.init();
    // A required input has no value yet in the constructor, and reading it there throws. The
    // effect reads it once it is set, and again after each change.
    effect(() => updater.leagues$.next(this.selectedLeaguesIds()));
    effect(() => {
      const ids = this.selectedMatchesIds();
      // An empty list means no filter, just as a missing one does: [] becomes null, while ['7']
      // goes through unchanged.
      this.selectors.filterMatchesByIds$.next(ids?.length ? ids : null);
    });
  }
}
