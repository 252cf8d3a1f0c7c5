/*
 * Draws three lines of text from two sources: the activity published by SessionTimerService and
 * the user's balance. Both are turned into signals, and a computed value rebuilds the lines when
 * either changes, which under OnPush is also what redraws the view. The component owns the timer's
 * run: it begins it when created, starts and stops the clock with the login state, and ends it
 * when destroyed.
 */
import { formatNumber } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { formatDate, formatDateUtc } from '@modules/shared/helpers/date';
import { UserQueries } from '@modules/shared/user/user-queries';
import { SessionTimerService } from './session-timer.service';

/** Keeps time and stakes in the user's view: the clock, how long the session lasts, and what was staked in it. */
@Component({
  selector: 'user-activity-control',
  template: `
    @if (lines(); as lines) {
      @for (line of lines; track $index) {
        <span>{{ line }}</span>
      }
    }
  `,
  styles: `
    :host,
    span {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserActivityControlComponent {
  private readonly user = inject(UserQueries);
  private readonly timer = inject(SessionTimerService);
  /**
   * Read once at creation; a later change of the device isn't followed.
   */
  private readonly isMobile = inject(MobileGuardService).isMobile;

  private readonly activity = toSignal(this.timer.userSessionActivityControl$);
  private readonly balance = toSignal(this.user.balanceSource);
  private readonly isBetslipOpen = toSignal(inject(ToggleService).betslipActive$);

  /** An open betslip covers a phone's whole page. */
  protected readonly lines = computed(() => (this.isMobile && this.isBetslipOpen() ? undefined : this.describe()));

  constructor() {
    // onInit comes first because it clears the previous session and listens to the server's times.
    // It also starts the clock, and a further start on login leaves that clock running.
    this.timer.onInit();
    inject(DestroyRef).onDestroy(() => this.timer.onDestroy());
    this.user.isLoggedIn
      .pipe(takeUntilDestroyed())
      .subscribe((isLoggedIn) => (isLoggedIn ? this.timer.start() : this.timer.stop()));
  }

  private describe(): readonly string[] | undefined {
    const activity = this.activity();
    if (!activity) {
      // With undefined the template draws no line at all.
      return undefined;
    }
    const { currentTime = '', sessionTime = '' } = activity;
    // Before the balance is known the stakes count as 0 and the currency is left blank.
    const { cash_used_in_session: stakes, currency = '' } = this.balance() ?? {};
    // The clock is formatted in local time but the length in UTC, because it is counted from 1970
    // in UTC; a local zone would add its offset to the hours. Number() takes stakes sent as text,
    // such as '0.00'.
    return [
      formatDate(currentTime, 'HH:mm:ss yyyy-MM-dd'),
      `Você está conectado por: ${formatDateUtc(sessionTime, "HH 'h' : mm 'm'")}`,
      `Soma das apostas: ${formatStakes(Number(stakes ?? 0))} ${currency.toUpperCase()}`,
    ];
  }
}

/** As in "1.234,50". The app holds the English figures alone, and `Intl` is slow to begin with. */
function formatStakes(stakes: number): string {
  // Both signs are swapped in a single pass: '1,234.50' becomes '1.234,50'. Two replacements in a
  // row would change some signs back.
  return formatNumber(stakes, 'en', '1.2-2').replace(/[.,]/g, (sign) => (sign === '.' ? ',' : '.'));
}
