/*
 * Shows the live matches by sport and league, a placeholder until the list is ready, and a notice
 * when nothing is left to list. One shared stream of matches feeds both the topbar, which sees
 * them before the address narrows them, and the grouped list, which passes through the filterer.
 * Engine, updater and filterer are provided here, so each instance of the component has its own,
 * and the topbar is given the same filterer as the list.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PromotedEventsService } from '@modules/core/recommendations/promoted-events/promoted-events.service';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { map, shareReplay } from 'rxjs';
import { announceMatchesList } from '../lists/announce-matches-list';
import { isListReady } from '../lists/is-list-ready';
import { provideMatchesEngine } from '../engine/provide-matches-engine';
import { MatchesByDisciplineComponent } from '../lists/matches-by-discipline.component';
import { MatchesLoadingComponent } from '../lists/matches-loading.component';
import { groupByDiscipline, groupByLeague } from '../selectors/match-groups';
import { sortBySportsGroups } from '../selectors/match-order';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { LiveConferenceContainerUpdater } from './live-conference-container-updater';
import { LiveConferenceFilterer } from './live-conference-filterer';
import { LiveConferenceTopbarComponent } from './live-conference-topbar.component';

/** All live matches, by sport and league, as far as the address doesn't narrow them. */
@Component({
  selector: 'live-conference-container',
  imports: [LiveConferenceTopbarComponent, MatchesByDisciplineComponent, MatchesLoadingComponent, NoContentComponent],
  template: `
    @if (!isReady()) {
      <matches-loading />
    } @else {
      <sports-groups-live-mobile-topbar-from-matches [matches]="matches()" />
      @if (disciplines(); as disciplines) {
        <matches-by-discipline [disciplines]="disciplines" />
        <no-content
          [show]="disciplines.length === 0"
          [isProjectionTitle]="true"
          [isProjectionDescription]="true"
          title="não há eventos disponíveis"
        >
          altere as configurações de filtro acima
        </no-content>
      }
    }
  `,
  providers: [provideMatchesEngine(), LiveConferenceContainerUpdater, LiveConferenceFilterer],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveConferenceContainerComponent {
  /** While there are some, only these matches are listed. */
  readonly selectedMatchesIds = input<readonly string[]>();

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly isReady = isListReady();
  /**
   * Both signals below subscribe to this stream. Sharing runs the selector once for the two, and
   * the buffer of one hands the later subscriber the value that the earlier one has already had.
   */
  private readonly matches$ = this.selectors
    .getMatchesVizuFiltered()
    .pipe(shareReplay({ bufferSize: 1, refCount: true }));
  protected readonly matches = toSignal(this.matches$, { initialValue: [] });
  /**
   * Matches are put in order before they are grouped, and the address narrows the result last.
   * There is no initial value on purpose of the template: undefined keeps both list and notice
   * away, while an empty array is truthy and brings up the notice.
   */
  protected readonly disciplines = toSignal(
    this.matches$.pipe(
      map((matches) => groupByDiscipline(sortBySportsGroups(matches)).map(groupByLeague)),
      this.selectors.moveRegionsFromCMStoTopOfDisciplines(inject(PromotedEventsService)),
      inject(LiveConferenceFilterer).filterDisciplinesByQueryParams(),
    ),
  );

  constructor() {
    announceMatchesList();
    inject(LiveConferenceContainerUpdater).init();
    effect(() => {
      const ids = this.selectedMatchesIds();
      // An absent and an empty selection both send null, which lifts the restriction: `['a']` goes
      // on as it is, `[]` becomes null.
      this.selectors.filterMatchesByIds$.next(ids?.length ? ids : null);
    });
  }
}
