import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { mapPlayerBetsLeague } from '@modules/shared/helpers/map-player-bets-league';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PlayerBetsService } from './player-bets.service';

/** The provider's page of bets on the players of one league. */
@Component({
  selector: 'player-bets-league-widget',
  imports: [SafeUrlPipe],
  template: `
    @if (address(); as address) {
      <iframe
        #frame
        class="player-bets-league-widget-iframe"
        title="Apostas no jogador"
        scrolling="yes"
        [src]="address | safeUrl"
      ></iframe>
    }
  `,
  styleUrl: './player-bets-league-widget.component.scss',
  host: { '(window:message)': 'onWindowMessage($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsLeagueWidgetComponent {
  /** As the offer numbers it. */
  readonly leagueId = input<number>();

  private readonly playerBets = inject(PlayerBetsService);
  private readonly session = toSignal(this.playerBets.walletDstSessionInfo$);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  private readonly base = `${inject(EnvironmentHelper).environment.urls.playerProps}cross-game-widgets?`;

  /** Holds the user's token. */
  protected readonly address = computed(() => {
    const session = this.session();
    const leagueId = mapPlayerBetsLeague(this.leagueId() ?? 0);
    return session && leagueId
      ? this.base + this.playerBets.createHttpParams(session).set('leagueId', leagueId).toString()
      : undefined;
  });

  protected onWindowMessage(event: MessageEvent<unknown>): void {
    const frame = this.frame()?.nativeElement;
    if (frame && event.source === frame.contentWindow) {
      this.playerBets.handleWindowMessage(event);
    }
  }
}
