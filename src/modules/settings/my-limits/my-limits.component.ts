/*
 * Loads the player's limits, turns the answer into one row a kind, and sends changes from the form
 * or from a row's button. Both ways meet in setMyLimit, which checks the input, sends it and tells
 * the outcome in a dialog. The rows are never patched in place: after a change they are emptied
 * and loaded again, so they show what the server holds. An answer with parallel limits fills no
 * rows and leads to another page instead.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { describeFailure } from '@modules/core/api-repository/describe-failure';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { LimitAmountDirective } from '@modules/responsible-gaming-tools/limit-amount.directive';
import { LIMIT_LABELS, PERIOD_LABELS } from '@modules/responsible-gaming-tools/limit-labels';
import { ResponsibleGamingToolsService } from '@modules/responsible-gaming-tools/responsible-gaming-tools.service';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { FormSending } from '@modules/shared/forms/form-sending';
import { LoadProgress } from '@modules/shared/load-failed/load-progress';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { MyLimit } from '@modules/shared/models/my-limit';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { MyLimits } from '@modules/user-manager/models/my-limits';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { MyLimitsItemComponent } from './my-limits-item.component';

const { WAGER, DEPOSIT, LOST, GAME_SESSION_TIME } = MyLimitType;
const NOT_SAVED = 'Não foi possível salvar o limite. Tente novamente.';
const NO_ANSWER = 'Não sabemos se o limite foi salvo. Veja na lista antes de tentar de novo.';

/** The limits of a player who has one a kind, set one at a time. All others come to the page that knows theirs. */
@Component({
  selector: 'my-limits',
  imports: [
    LimitAmountDirective,
    LoadStateComponent,
    MyLimitsItemComponent,
    ReactiveFormsModule,
    ResultModalComponent,
    ZvkIconComponent,
  ],
  templateUrl: './my-limits.component.html',
  styleUrl: '../settings-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLimitsComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /**
   * Handed to takeUntilDestroyed in the methods, which also run after construction, where there is
   * no injection context to take it from.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly sending = new FormSending();
  /**
   * A required query throws when it is read before the view exists; it is read only to tell the
   * result of a change.
   */
  private readonly feedback = viewChild.required(ResultModalComponent);

  protected readonly myLimits = signal<readonly MyLimit[]>([]);
  protected readonly loading = new LoadProgress();
  protected readonly form = new FormGroup({
    limitType: new FormControl(DEPOSIT, { nonNullable: true }),
    limitPeriod: new FormControl(MyLimitPeriod.DAY, { nonNullable: true }),
    limitValue: new FormControl('', { nonNullable: true }),
  });
  /**
   * Public because the rows read it through their myLimitsComponent input.
   */
  readonly isSending = this.sending.isSending;

  /**
   * The rows in myLimits follow this order.
   */
  protected readonly types = [WAGER, DEPOSIT, LOST, GAME_SESSION_TIME];
  protected readonly periods = Object.values(MyLimitPeriod);
  protected readonly typeLabels = LIMIT_LABELS;
  protected readonly periodLabels = PERIOD_LABELS;

  constructor() {
    this.getMyLimits();
    inject(ResponsibleGamingToolsService)
      .changedInDialog$.pipe(takeUntilDestroyed())
      .subscribe(() => this.getMyLimits());
  }

  getMyLimits(): void {
    // Emptied first, so that old amounts don't pass for current ones while the answer is awaited.
    this.myLimits.set([]);
    // A save can start a second load before the first is answered. The spec holds this to showing
    // the newer answer, even if the older one comes last.
    this.loading
      .follow(this.authorization.getMyLimits())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((answer) => {
        if (answer.has_parallel_limits) {
          // With replaceUrl the Back button doesn't return here, from where the player would be
          // sent on again.
          void this.router.navigate(['../jogo-responsavel'], { relativeTo: this.route, replaceUrl: true });
        } else {
          this.myLimits.set(this.types.map((type) => readLimit(type, answer)));
        }
      });
  }

  /** Whoever clears a limit needs neither a period nor an amount. */
  setMyLimit(type: MyLimitType, period: MyLimitPeriod, amount: number, isClearing = false): void {
    // Clearing skips both checks: its amount is 0, which the second would refuse.
    if (!isClearing && type === GAME_SESSION_TIME && period !== MyLimitPeriod.DAY) {
      this.modalError('Game session limit accepts only day period');
      return;
    }
    // Written as a negation to catch NaN too: Number('12,5') is NaN, and NaN > 0 is false, so it
    // is refused like 0 or -5.
    if (!isClearing && !(amount > 0)) {
      this.modalError('Provide correct amount');
      return;
    }
    this.sending
      .send(this.form, () => this.authorization.setMyLimit(type, period, amount))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.getMyLimits();
          this.modalSuccess();
        },
        error: (error: unknown) => {
          this.modalError(describeFailure(error, NOT_SAVED, NO_ANSWER));
          // Any error but a refusal leaves open whether the limit was saved, so the rows are
          // loaded again for the player to see. After a refusal they stay as they are.
          if (!isRefusal(error)) {
            this.getMyLimits();
          }
        },
      });
  }

  protected onSubmit(): void {
    // The raw value also holds controls that are disabled, so none of the three can be undefined.
    const { limitType, limitPeriod, limitValue } = this.form.getRawValue();
    this.setMyLimit(limitType, limitPeriod, Number(limitValue));
  }

  private modalSuccess(): void {
    this.feedback().success('success');
  }

  private modalError(message: string): void {
    this.feedback().error(message);
  }
}

/** What is used of the time for playing has a name of its own, and that time has no period. */
function readLimit(type: MyLimitType, answer: MyLimits): MyLimit {
  // The names are put together from the type, so the answer is read as a plain record: a type of
  // 'deposit' reads deposit_limit, deposit_sum and deposit_limit_future. A name the answer lacks
  // gives undefined, which the row draws as a dash.
  const fields = answer as Readonly<Record<string, unknown>>;
  const isTime = type === GAME_SESSION_TIME;
  const withPeriod = (name: string): unknown => (isTime ? null : fields[name]);
  return new MyLimit({
    type,
    period: withPeriod(`${type}_limit_period`),
    limit: fields[`${type}_limit`],
    used: fields[isTime ? 'game_session_used' : `${type}_sum`],
    resetDate: withPeriod(`${type}_sum_reset_date`),
    futureLimit: fields[`${type}_limit_future`],
    futurePeriod: withPeriod(`${type}_limit_period_future`),
    futureValidFrom: fields[`${type}_limit_valid_from_future`],
  } as Partial<MyLimit>);
}
