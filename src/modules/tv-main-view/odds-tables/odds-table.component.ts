import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isAnswering } from '@modules/core/websocket-client/is-answering';
import { isListReady } from '@modules/matches-container/engine/is-list-ready';
import { MatchRowComponent } from '@modules/matches-container/match-row/match-row.component';
import { MatchesGroups } from '@modules/matches-container/selectors/match-groups';
import { MatchesDataSelectors } from '@modules/matches-container/selectors/matches-data-selectors';
import { PrimaryColumnMarkersComponent } from '@modules/matches-container/widgets/primary-column-markers/primary-column-markers.component';
import { injectOldOdds } from '@modules/tv-shared/old-odds';
import { map } from 'rxjs';
import { TvWrapperComponent } from '../tv-wrapper.component';
import { toOddsBlock } from './odds-block';

/** The next matches of each sport with their odds, moving up the screen. It stands in a table that has an engine. */
@Component({
  selector: 'odds-table',
  imports: [MatchRowComponent, PrimaryColumnMarkersComponent, TvWrapperComponent],
  templateUrl: './odds-table.component.html',
  host: { '[class.has-old-odds]': 'hasOldOdds()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OddsTableComponent {
  readonly disciplines = input<MatchesGroups>([]);

  private readonly offerSocket = inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookWs2;
  private readonly selectors = inject(MatchesDataSelectors);

  protected readonly hasOldOdds = injectOldOdds();
  protected readonly isReady = isListReady();
  protected readonly markets = toSignal(this.selectors.getPrimaryMarketsGroupByMatch(), { requireSync: true });
  private readonly columns = toSignal(
    toObservable(this.disciplines).pipe(
      map((disciplines) => disciplines.flat()),
      this.selectors.selectDefaultPrimaryColumnConfigs(),
    ),
    { initialValue: [] },
  );
  protected readonly blocks = computed(() =>
    this.disciplines().map((matches) => toOddsBlock(matches, this.markets(), this.columns())),
  );

  /** While the network is away the next table would stay empty. */
  protected readonly canMoveOn = async (): Promise<boolean> =>
    this.blocks().length === 0 || isAnswering(this.offerSocket);
}
