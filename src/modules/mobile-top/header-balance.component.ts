/*
 * Shows the balance and, where there is one, the bonus text beside it. The latest balance answer
 * and the licence check meet in figures, which has describeBalance write both texts anew whenever
 * either changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { describeBalance } from '@modules/account-menu/balance-figures';
import { RgLicenseType } from '@modules/shared/models/user-info';
import { UserQueries } from '@modules/shared/user/user-queries';

/** The user's money, inside the link to the payments. The place of the figures is kept until they come. */
@Component({
  selector: 'a[headerBalance]',
  template: `
    @if (figures(); as figures) {
      <span class="user-balance__value">{{ figures.value }}</span>
      @if (figures.bonus) {
        <span class="user-balance__bonus">{{ figures.bonus }}</span>
      }
    }
    <span class="user-balance__reload"><ng-content /></span>
  `,
  styleUrl: './header-balance.component.scss',
  host: { class: 'user-balance', '[class.has-bonus]': '!!bonusBalance()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderBalanceComponent {
  private readonly user = inject(UserQueries);
  private readonly balanceSource = toSignal(this.user.balanceSource);
  /**
   * Until the licence check has answered, the figures are written in the way of the other
   * licences.
   */
  private readonly isUkgc = toSignal(this.user.checkUserLicenseType(RgLicenseType.UKGC), {
    initialValue: false,
  });

  /**
   * Serves the host's class alone; the bonus text in the template comes from figures.
   */
  protected readonly bonusBalance = toSignal(this.user.bonusBalance);
  /**
   * Undefined as long as no balance has come, so the template leaves both spans out and keeps just
   * the projected content.
   */
  protected readonly figures = computed(() => {
    const answer = this.balanceSource();
    return answer && describeBalance(answer, this.isUkgc());
  });
}
