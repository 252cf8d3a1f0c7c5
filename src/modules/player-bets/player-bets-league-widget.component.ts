/*
 * Translates the offer's league id into the provider's and shows the frame for it. Where there is
 * no counterpart, the template renders nothing at all.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { mapPlayerBetsLeague } from '@modules/shared/helpers/map-player-bets-league';
import { PlayerBetsFrameComponent } from './player-bets-frame.component';

/** The provider's page of bets on the players of one league. */
@Component({
  selector: 'player-bets-league-widget',
  imports: [PlayerBetsFrameComponent],
  template: `
    @if (subject(); as subject) {
      <player-bets-frame page="cross-game-widgets" [subject]="subject" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsLeagueWidgetComponent {
  /** As the offer numbers it. */
  readonly leagueId = input<number>();

  protected readonly subject = computed(() => {
    // A missing id is looked up as 0. If the lookup gives undefined or 0, there is no subject; a
    // provider id of 12 would become the pair leagueId and '12'.
    const leagueId = mapPlayerBetsLeague(this.leagueId() ?? 0);
    return leagueId ? (['leagueId', `${leagueId}`] as const) : undefined;
  });
}
