/*
 * Chooses one of three notices, in this order: a payout at the terminal, a refusal in words, or
 * the load state with its retry. The last two depend on LeapService.errorMessage, so a new attempt
 * that clears the error brings the loading notice back.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { TERMINAL_MONEY } from '@modules/core/api/terminal/terminal-money';
import { of } from 'rxjs';
import { LeapService } from './leap.service';

/** Stands in the place of a game that isn't there, and says why. */
@Component({
  selector: 'leap-game-state',
  imports: [LoadStateComponent],
  template: `
    @if (isPayingOut()) {
      <p class="page-note" role="status">O saldo do terminal está sendo pago.</p>
    } @else if (refusal(); as text) {
      <p class="error-panel" role="alert">{{ text }}</p>
    } @else {
      <load-state
        [content]="leap.iframe()"
        [isLoading]="!leap.errorMessage()"
        [hasFailed]="!!leap.errorMessage()"
        (retry)="leap.retry()"
      />
    }
  `,
  styles: `
    .error-panel {
      margin: var(--kv-gutter);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeapGameStateComponent {
  /** In place of the operator's words to somebody who may not play. */
  readonly blockedText = input('');

  protected readonly leap = inject(LeapService);
  /**
   * Where TERMINAL_MONEY is null, no payout is ever under way.
   */
  protected readonly isPayingOut = toSignal(inject(TERMINAL_MONEY)?.isPayingOut$ ?? of(false));
  /**
   * A 403 prefers blockedText, then the operator's message, then the fixed sentence; a 406 skips
   * blockedText. Another status, such as 500, gives undefined, and the load state offers a retry.
   */
  protected readonly refusal = computed(() => {
    const { status, error } = this.leap.errorMessage() ?? {};
    return status === 403 || status === 406
      ? (status === 403 && this.blockedText()) || error?.errorMessage || 'Este jogo não está disponível.'
      : undefined;
  });
}
