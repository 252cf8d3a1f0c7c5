/*
 * Shows the matches that start soon, under sports that come from a request of their own. The list
 * is therefore in place from the start, with its matches undefined until the engine is ready. The
 * updater, the sports and the retry button share one loader, so a retry by the user can also renew
 * a failed request for the sports. A failure and an empty offer differ in the content placed
 * inside the list.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { CmsPromotedSorter } from '@modules/matches-container/selected-sports-view/cms-promoted-sorter';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { mapSlice } from '@modules/shared/helpers/stream-operators';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { announceToSplash } from '@modules/splash-loader/announce-to-splash';
import { DisciplineMatchesComponent } from '../discipline-matches/discipline-matches.component';
import { SoonPreDisciplines } from './soon-pre-disciplines';
import { SoonPreUpdater } from './soon-pre-updater';

/** Of each sport. */
const MATCHES_LIMIT = 30;

/** The matches that start soon, the promoted ones first. */
@Component({
  selector: 'soon-pre-container',
  imports: [DisciplineMatchesComponent, LoadFailedComponent, NoContentComponent],
  template: `
    <discipline-matches
      [disciplines]="disciplines()"
      [matches]="isReady() ? matches() : undefined"
      [leagues]="leagues()"
      [isShown]="isShown()"
    >
      @if (hasFailed()) {
        <load-failed (retry)="packages.retry()" />
      } @else {
        <no-content [isProjectionTitle]="true" [isProjectionDescription]="true">não há eventos disponíveis</no-content>
      }
    </discipline-matches>
  `,
  styles: ':host { display: block; }',
  providers: [provideMatchesEngine(), SoonPreUpdater, SoonPreDisciplines, CmsPromotedSorter],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoonPreContainerComponent {
  readonly isShown = input(true);

  private readonly selectors = inject(MatchesDataSelectors);
  private readonly promotedEvents = inject(PromotedEventsService);
  /**
   * The template needs it for the retry button.
   */
  protected readonly packages = inject(Loader);

  private readonly list = viewChild(DisciplineMatchesComponent);
  protected readonly isReady = isListReady();
  /**
   * Undefined before the loader first reports, which the template treats like no failure.
   */
  protected readonly hasFailed = toSignal(this.packages.failed$);
  /**
   * These don't depend on the loaded matches, so a sport can be offered although none of its
   * matches starts soon.
   */
  protected readonly disciplines = toSignal(inject(SoonPreDisciplines).disciplines$);
  /**
   * The cut follows the sorting, so the matches sorted to the front are kept: of 45 matches, the
   * last 15 in the sorted order drop out.
   */
  protected readonly matches = toSignal(
    this.selectors
      .getMatchesForActiveDisciplineSortedByGroupOrder()
      .pipe(this.selectors.sortMatchesByCmsRx(this.promotedEvents), mapSlice(MATCHES_LIMIT)),
  );
  /**
   * Here the limit is given to the selector, before the leagues are sorted.
   */
  protected readonly leagues = toSignal(
    this.selectors
      .getMatchesForActiveDisciplineLimitedGroupedByLeagueSortedByGroupOrder(this.promotedEvents, MATCHES_LIMIT)
      .pipe(inject(CmsPromotedSorter).sortGroupedByLeaguesMatchesByRecommendationsPositionOperator()),
  );

  constructor() {
    // The list is in the template even before the data arrives, so readiness is checked as well: a
    // list drawn without matches must not count.
    announceToSplash('SoonPre', () => this.isReady() && this.list()?.isDrawn());
    inject(SoonPreUpdater).init();
  }
}
