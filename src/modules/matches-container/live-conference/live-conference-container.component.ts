import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { PromotedEventsService } from '@modules/sidebar-sports/promoted-events/promoted-events.service';
import { announceMatchesList } from '../engine/announce-matches-list';
import { isListReady } from '../engine/is-list-ready';
import { MatchesByDisciplineComponent } from '../matches-by-discipline/matches-by-discipline.component';
import { MatchesLoadingComponent } from '../matches-loading/matches-loading.component';
import { provideMatchesEngine } from '../engine/provide-matches-engine';
import { MatchesDataSelectors } from '../selectors/matches-data-selectors';
import { LiveConferenceContainerUpdater } from './live-conference-container-updater';

/** All live matches, by sport and league. */
@Component({
  selector: 'live-conference-container',
  imports: [MatchesByDisciplineComponent, MatchesLoadingComponent, NoContentComponent],
  template: `
    @if (!isReady()) {
      <matches-loading />
    } @else if (disciplines()?.length) {
      <matches-by-discipline [disciplines]="disciplines()!" />
    } @else {
      <no-content [isProjectionTitle]="true" title="não há eventos disponíveis" />
    }
  `,
  providers: [provideMatchesEngine(), LiveConferenceContainerUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiveConferenceContainerComponent {
  /** While there are some, only these matches are listed. */
  readonly selectedMatchesIds = input<readonly string[]>();

  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly isReady = isListReady();
  protected readonly disciplines = toSignal(
    this.selectors
      .getMatchesGroupedByDisciplineAndLeaguesSortedByGroupOrder()
      .pipe(this.selectors.moveRegionsFromCMStoTopOfDisciplines(inject(PromotedEventsService))),
  );

  constructor() {
    announceMatchesList();
    inject(LiveConferenceContainerUpdater).init();
    effect(() => {
      const ids = this.selectedMatchesIds();
      this.selectors.filterMatchesByIds$.next(ids?.length ? ids : null);
    });
  }
}
