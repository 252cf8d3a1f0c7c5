/*
 * Shows the live matches by sport, with a loading view in place of the list until the engine
 * reports ready. The updater requests the package and fills the storage, while the selectors turn
 * the engine's data into the three signals that the template hands to the list. The updater is
 * provided here, so its watch for sports without matches ends with this component.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { CmsPromotedSorter } from '@modules/matches-container/selected-sports-view/cms-promoted-sorter';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { announceToSplash } from '@modules/splash-loader/announce-to-splash';
import { DisciplineMatchesComponent } from '../discipline-matches/discipline-matches.component';
import { TopFiveLiveUpdater } from './top-five-live-updater';

/** Of each sport. */
const MATCHES_LIMIT = 10;

/** The most important live matches of each sport, the promoted ones first. */
@Component({
  selector: 'top-five-live-container',
  imports: [DisciplineMatchesComponent, MatchesLoadingComponent],
  template: `
    @if (isReady()) {
      <discipline-matches [disciplines]="disciplines()" [matches]="matches()" [leagues]="leagues()" />
    } @else {
      <matches-loading />
    }
  `,
  providers: [provideMatchesEngine(), TopFiveLiveUpdater, CmsPromotedSorter],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TopFiveLiveContainerComponent {
  private readonly selectors = inject(MatchesDataSelectors);
  private readonly promotedEvents = inject(PromotedEventsService);

  private readonly list = viewChild(DisciplineMatchesComponent);
  protected readonly isReady = isListReady();
  protected readonly disciplines = toSignal(this.selectors.getUniqueDisciplinesSortedByOrder());
  /**
   * Undefined until the selector first emits. No limit is applied at this point, unlike for the
   * leagues below.
   */
  protected readonly matches = toSignal(
    this.selectors
      .getMatchesForActiveDisciplineSortedByGroupOrder()
      .pipe(this.selectors.sortMatchesByCmsRx(this.promotedEvents)),
  );
  /**
   * The limit of 10 goes to the selector along with the promoted events, so the cut comes before
   * the sorter orders the leagues.
   */
  protected readonly leagues = toSignal(
    this.selectors
      .getMatchesForActiveDisciplineLimitedGroupedByLeagueSortedByGroupOrder(this.promotedEvents, MATCHES_LIMIT)
      .pipe(inject(CmsPromotedSorter).sortGroupedByLeaguesMatchesByRecommendationsPositionOperator()),
  );

  constructor() {
    // The list exists only in the ready branch of the template, so its query gives undefined until
    // then and the condition stays unmet.
    announceToSplash('TopFiveLive', () => this.isReady() && this.list()?.isDrawn());
    // The field initializers above have already subscribed to the selectors when loading begins.
    inject(TopFiveLiveUpdater).init();
  }
}
