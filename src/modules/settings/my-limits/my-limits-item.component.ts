/*
 * Draws one limit as table cells and lets the player clear it. The row keeps no state of its own:
 * the limit and the page come in as inputs, and the page is known only by its sending signal and
 * its setter. A click on the button goes back to the page, which sends the change and loads the
 * rows anew.
 */
import { ChangeDetectionStrategy, Component, input, Signal } from '@angular/core';
import { LIMIT_LABELS, PERIOD_LABELS } from '@modules/responsible-gaming-tools/limit-labels';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { MyLimit } from '@modules/shared/models/my-limit';

/** The page with the rows. */
interface LimitsPage {
  /**
   * While this is true the button of each row is disabled.
   */
  readonly isSending: Signal<boolean>;
  setMyLimit(type: MyLimitType, period: MyLimitPeriod, amount: number, isClearing: boolean): void;
}

/** A limit as a row of its table. */
@Component({
  selector: 'tr[my-limits-item]',
  template: `
    @let limit = myLimit();
    @let hasPeriod = limit.type !== gameSession;
    <td>{{ labels[limit.type] }}</td>
    <td data-label="Período">{{ hasPeriod ? periodOf(limit.period) : '-' }}</td>
    <td data-label="Limite">{{ limit.limit || '-' }}</td>
    <td data-label="Utilizado">{{ limit.used || '-' }}</td>
    <td data-label="Renova em" class="is-wide">{{ (hasPeriod && limit.resetDate) || '-' }}</td>
    <td data-label="Período futuro">{{ hasPeriod ? periodOf(limit.futurePeriod) : '-' }}</td>
    <td data-label="Limite futuro">{{ limit.futureLimit || '-' }}</td>
    <td data-label="Válido a partir de" class="is-wide">{{ limit.futureValidFrom || '-' }}</td>
    <td class="is-actions">
      @if (limit.limit) {
        <button type="button" class="btn" [disabled]="myLimitsComponent().isSending()" (click)="clear()">limpar</button>
      }
    </td>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLimitsItemComponent {
  readonly myLimitsComponent = input.required<LimitsPage>();
  readonly myLimit = input.required<MyLimit>();

  protected readonly labels = LIMIT_LABELS;
  protected readonly gameSession = MyLimitType.GAME_SESSION_TIME;

  /**
   * Takes the current and the future period alike; a missing one becomes a dash.
   */
  protected periodOf(period: MyLimit['futurePeriod']): string {
    return period ? PERIOD_LABELS[period] : '-';
  }

  protected clear(): void {
    const { type, period } = this.myLimit();
    // The flag tells the page to accept 0, which it turns down as an amount otherwise. The session
    // time comes with a null period, so DAY is sent for it.
    this.myLimitsComponent().setMyLimit(type, period ?? MyLimitPeriod.DAY, 0, true);
  }
}
