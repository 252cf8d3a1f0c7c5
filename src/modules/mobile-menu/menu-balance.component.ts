/*
 * Joins four streams of the user's account into one line of text: the balance, then a bonus and a
 * multiplier where they have something to show.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { UserQueries } from '@modules/shared/user/user-queries';

/** The user's money in one line, as the side menu writes it. */
@Component({
  selector: 'menu-balance',
  template: `{{ balance() }}{{ currency() }}
    @if (bonusBalance(); as bonus) {
      + {{ bonus }}{{ currency() }}
    }
    @if (withMultiplier() && bonusMultiplier(); as multiplier) {
      (X{{ multiplier }})
    }`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuBalanceComponent {
  private readonly user = inject(UserQueries);

  /**
   * Even when this is on, a missing or zero multiplier stays hidden, since the template tests its
   * value too.
   */
  readonly withMultiplier = input(false);

  protected readonly balance = toSignal(this.user.balance);
  protected readonly currency = toSignal(this.user.currency);
  /**
   * The number 0 hides the bonus part, and so does the undefined that stands here before the
   * stream first emits.
   */
  protected readonly bonusBalance = toSignal(this.user.bonusBalance);
  protected readonly bonusMultiplier = toSignal(this.user.bonusMultiplier);
}
