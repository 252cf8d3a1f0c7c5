import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { environment } from '@environments';
import { PrematchesListContainerComponent } from '@modules/matches-container/prematches-list/prematches-list-container.component';
import { PlayerBetsLeagueWidgetComponent } from '@modules/player-bets/player-bets-league-widget.component';
import { PlayerBetsService } from '@modules/player-bets/player-bets.service';
import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';
import { map, switchMap } from 'rxjs';

/** The page of one league: its coming matches, and the bets on its players where there are some. */
@Component({
  selector: 'pre-matches-list',
  imports: [PagePlaceholderComponent, PlayerBetsLeagueWidgetComponent, PrematchesListContainerComponent],
  template: `
    @if (isApi2Enabled) {
      <prematches-list-container [selectedLeagueId]="sportsGroupsId()" />
    } @else {
      <page-placeholder />
    }
    @if (isPlayerBetsWidgetAvailable()) {
      <player-bets-league-widget [leagueId]="sportsGroupsId()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreMatchesListComponent {
  private readonly playerBets = inject(PlayerBetsService);
  private readonly leagueId$ = inject(ActivatedRoute).params.pipe(map(({ id }) => parseInt(id, 10)));

  protected readonly isApi2Enabled = environment.api2Enabled;
  protected readonly sportsGroupsId = toSignal(this.leagueId$);
  protected readonly isPlayerBetsWidgetAvailable = toSignal(this.playerBets.isPlayerBetsWidgetAvailable$);

  constructor() {
    this.leagueId$
      .pipe(
        switchMap((id) => this.playerBets.checkIsPlayerBetsWidgetAvailableForLeague(id)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
