import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { FormSending } from '@modules/shared/forms/form-sending';
import { UserQueries } from '@modules/shared/user/user-queries';
import { LimitAmountDirective } from '../limit-amount.directive';
import { LIMIT_LABELS, LIMITS_SAVED, PERIOD_LABELS } from '../limit-labels';
import { NonParallelLimitsType } from '../limits-answers';
import { readLimitsRefusal } from '../limits-refusal';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { isSingleBetAboveDay } from './single-bet-check';

const { betting, gameSession } = NonParallelLimitsType;

/**
 * The limits of a player who has one a kind, with its period: a tab for each. It shows nothing until its screen has
 * loaded them. A save sends all kinds, so each has to stand there as the server knows it.
 */
@Component({
  selector: 'radios-limits-form',
  imports: [LimitAmountDirective, ReactiveFormsModule],
  templateUrl: './radios-limits-form.component.html',
  styleUrl: './radios-limits-form.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadiosLimitsFormComponent {
  readonly saveLimitSuccess = output();
  /** Nobody knows what was saved: the limits have to be read again. */
  readonly answerLost = output();

  private readonly tools = inject(ResponsibleGamingToolsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  protected readonly radiosValues = [MyLimitPeriod.DAY, MyLimitPeriod.WEEK, MyLimitPeriod.MONTH];
  protected readonly radiosLimitsTabs = signal<readonly NonParallelLimitsType[]>([]);
  protected readonly radiosLimitsForms = signal<FormGroup<Record<string, FormControl>> | undefined>(undefined);
  protected readonly radiosLimitsTabActive = signal(betting);
  protected readonly formError = signal('');
  protected readonly formErrors = signal<Readonly<Record<string, string | undefined>>>({});
  protected readonly singleDailyBetAndWagerError = signal(false);
  protected readonly radiosLimitSuccess = signal(false);
  protected readonly currency = toSignal(inject(UserQueries).currency);
  protected readonly sending = new FormSending();

  /** One, or none without a field for this kind. A list, since the fields of another kind have to be new ones. */
  protected readonly openTabs = computed(() =>
    this.radiosLimitsTabs().filter((type) => type === this.radiosLimitsTabActive()),
  );
  protected readonly labels = LIMIT_LABELS;
  protected readonly periods = PERIOD_LABELS;
  protected readonly gameSession = gameSession;
  protected readonly savedText = LIMITS_SAVED;

  /** To be called whenever the service has read the limits: what was typed is gone. */
  initRadiosLimits(): void {
    const tabs = this.tools.getFormTabs();
    const answer = (this.tools.nonParallelLimitsResponse ?? {}) as Readonly<Record<string, unknown>>;
    const form = new FormGroup<Record<string, FormControl>>({});
    for (const type of tabs) {
      form.addControl(`${type}_limit_period`, new FormControl(answer[`${type}_limit_period`] || MyLimitPeriod.DAY));
      form.addControl(`${type}_limit`, new FormControl(this.amountOf(answer[`${type}_limit`])));
    }
    if (this.tools.isGameSessionExistInResponse()) {
      tabs.push(gameSession);
      form.addControl(`${gameSession}_limit`, new FormControl(this.amountOf(answer[`${gameSession}_limit`])));
    }
    this.radiosLimitsTabs.set(tabs);
    this.radiosLimitsForms.set(form);
    this.setRadiosActiveLimitTab(betting);
  }

  setRadiosActiveLimitTab(type: NonParallelLimitsType): void {
    this.radiosLimitsTabActive.set(type);
    this.radiosLimitSuccess.set(false);
  }

  protected radiosLimitsOnSubmit(): void {
    const form = this.radiosLimitsForms();
    if (!form) {
      return;
    }
    this.formError.set('');
    this.formErrors.set({});
    const values: Record<string, unknown> = form.getRawValue();
    this.singleDailyBetAndWagerError.set(isSingleBetAboveDay(values));
    if (this.singleDailyBetAndWagerError()) {
      return;
    }
    const minutes = `${gameSession}_limit`;
    this.sending
      .send(form, () => {
        form.disable();
        return this.tools.setLimits({
          ...values,
          ...(minutes in values && { [minutes]: ['on', values[minutes] ?? ''] }),
        });
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          form.enable();
          this.radiosLimitSuccess.set(true);
          this.saveLimitSuccess.emit();
        },
        error: (error: unknown) => {
          form.enable();
          this.showRefusal(error);
          if (!isRefusal(error)) {
            this.answerLost.emit();
          }
        },
      });
  }

  private showRefusal(error: unknown): void {
    const { general, fields } = readLimitsRefusal(error);
    const names = Object.keys(fields);
    const refused = this.radiosLimitsTabs().find((type) => names.some((name) => name.includes(type)));
    if (refused) {
      this.setRadiosActiveLimitTab(refused);
    }
    this.formErrors.set(Object.fromEntries(names.map((name) => [name, fields[name]?.[0]])));
    this.formError.set(general[0] ?? '');
  }

  private amountOf(value: unknown): unknown {
    return this.traits.hasWholeLimits ? Math.round(Number(value)) || '' : value || '';
  }
}
