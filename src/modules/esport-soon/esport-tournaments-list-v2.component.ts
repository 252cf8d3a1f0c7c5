/*
 * Lists the chosen tournaments by date, with a loading display until the data are there and a
 * notice if there are none. The component provides the engine and the updater itself, so both live
 * as long as it does. The constructor starts the updater, and the sorted matches come back through
 * the selectors as a signal.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isListReady } from '@modules/matches-container/lists/is-list-ready';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { MatchesLoadingComponent } from '@modules/matches-container/lists/matches-loading.component';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { NoContentComponent } from '@modules/shared/preloader/no-content.component';
import { EsportTournamentMatchItemComponent } from './esport-tournament-match-item.component';
import { EsportTournamentsUpdater } from './esport-tournaments-updater';

/** The tournaments that the editors have chosen, by their start, each with its first market. */
@Component({
  selector: 'esport-tournaments-list-v2',
  imports: [EsportTournamentMatchItemComponent, MatchesLoadingComponent, NoContentComponent],
  template: `
    @if (isReady()) {
      @for (match of matches(); track match.id) {
        <esport-tournament-match-item [match]="match" />
      } @empty {
        <no-content [isProjectionTitle]="true" [isProjectionDescription]="true" title="não há torneios disponíveis" />
      }
    } @else {
      <matches-loading [headings]="0" />
    }
  `,
  styles: ':host { display: block; }',
  providers: [provideMatchesEngine(), EsportTournamentsUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportTournamentsListV2Component {
  private readonly isLoaded = isListReady();
  /**
   * Field initialisers run before the constructor body, so this subscription stands before the
   * updater starts.
   */
  protected readonly matches = toSignal(inject(MatchesDataSelectors).getMatchesSortedByDateAsc());
  protected readonly isReady = computed(() => this.isLoaded() && !!this.matches());

  constructor() {
    // The request depends on no input, so it need not wait for ngOnInit.
    inject(EsportTournamentsUpdater).init();
  }
}
