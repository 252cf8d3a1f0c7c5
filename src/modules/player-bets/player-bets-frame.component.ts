import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PlayerBetsService } from './player-bets.service';
import { ProviderFrameComponent } from './provider-frame.component';

/** The provider's bets on the players of a match or league, as the user may see them. */
@Component({
  selector: 'player-bets-frame',
  imports: [ProviderFrameComponent],
  template: '<provider-frame [address]="address()" />',
  styles: `
    provider-frame {
      height: 80vh;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsFrameComponent {
  readonly page = input.required<'widgets' | 'cross-game-widgets'>();
  /** What the page is about: a parameter of the provider, and its value. */
  readonly subject = input.required<readonly [name: 'event' | 'leagueId', value: string]>();

  private readonly playerBets = inject(PlayerBetsService);
  private readonly session = toSignal(this.playerBets.walletDstSessionInfo$);
  private readonly provider = inject(EnvironmentHelper).environment.urls.playerProps;

  /** None without a session. */
  protected readonly address = computed(() => {
    const session = this.session();
    return session
      ? `${this.provider}${this.page()}?${this.playerBets.createHttpParams(session).set(...this.subject())}`
      : undefined;
  });
}
