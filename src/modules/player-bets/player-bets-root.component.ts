/*
 * Shows the provider's page from the address that the wallet returns for the current user. The
 * template checks in order: an error message, then an address, and otherwise the load state, which
 * is loading until an answer has come and failed when the answer brought neither. Its retry goes
 * back to the service, whose streams feed the signals here.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { PlayerBetsService } from './player-bets.service';
import { ProviderFrameComponent } from './provider-frame.component';

/** All bets on single players: the provider's own page. */
@Component({
  selector: 'player-bets-root',
  imports: [LoadStateComponent, ProviderFrameComponent, ZvkIconComponent],
  template: `
    @if (errorMessage(); as message) {
      <p class="player-bets-alert" role="alert"><zvk-icon name="prohibited" /> {{ message }}</p>
    } @else if (address(); as address) {
      <provider-frame [address]="address" />
    } @else {
      <load-state [hasFailed]="!!game()" [isLoading]="!game()" (retry)="playerBets.retry()" />
    }
  `,
  styleUrl: './player-bets-root.component.scss',
  host: { class: 'player-bets' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlayerBetsRootComponent {
  protected readonly playerBets = inject(PlayerBetsService);
  /**
   * Undefined while the answer is pending, but null after a failed request would look the same to
   * the template, which tests only for truth.
   */
  protected readonly game = toSignal(this.playerBets.walletPlayerBetsData$);
  protected readonly errorMessage = toSignal(this.playerBets.errorMessage$);
  /**
   * The answer is either a frame or a failure, told apart by the presence of iframeSrc; a failure
   * yields no address.
   */
  protected readonly address = computed(() => {
    const game = this.game();
    return game && 'iframeSrc' in game ? game.iframeSrc : undefined;
  });

  constructor() {
    injectWholeWidth();
  }
}
