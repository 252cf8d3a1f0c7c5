import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { IntoSightDirective } from '@modules/shared/directives/into-sight.directive';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { FormSending } from '@modules/shared/forms/form-sending';
import { UserQueries } from '@modules/shared/user/user-queries';
import { finalize } from 'rxjs';
import { changedLimits, createLimitFields, LimitsFormGroup, LimitValues } from '../changed-limits';
import { LimitAmountDirective } from '../limit-amount.directive';
import { LIMIT_LABELS, LIMITS_SAVED, PERIOD_LABELS } from '../limit-labels';
import { NonParallelLimitsType } from '../limits-answers';
import { readLimitsRefusal } from '../limits-refusal';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { isSingleBetAboveDay } from './single-bet-check';

const { betting, gameSession } = NonParallelLimitsType;
const MINUTES = `${gameSession}_limit`;

/**
 * The limits of a player who has one a kind, with its period: a tab for each. It shows nothing until its screen has
 * loaded them. A save sends all kinds, so each has to stand there as the server knows it.
 */
@Component({
  selector: 'radios-limits-form',
  imports: [IntoSightDirective, LimitAmountDirective, ReactiveFormsModule],
  templateUrl: './radios-limits-form.component.html',
  styleUrl: './radios-limits-form.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadiosLimitsFormComponent {
  readonly saveLimitSuccess = output();
  /** Nobody knows what was saved: the limits have to be read again. */
  readonly answerLost = output();

  protected readonly tools = inject(ResponsibleGamingToolsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  protected readonly radiosValues = [MyLimitPeriod.DAY, MyLimitPeriod.WEEK, MyLimitPeriod.MONTH];
  protected readonly radiosLimitsTabs = signal<readonly NonParallelLimitsType[]>([]);
  protected readonly radiosLimitsForms = signal<LimitsFormGroup | undefined>(undefined);
  /** What the fields began with, or what was saved last. */
  private begun: LimitValues = {};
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

  /**
   * To be called when the service has read the limits. What was typed is gone, or stays for somebody who may be at it:
   * always while it is being saved.
   */
  initRadiosLimits(keepsTyped = false): void {
    if (!keepsTyped && !this.sending.isSending()) {
      this.setRadiosActiveLimitTab(betting);
      this.radiosLimitsForms.set(undefined);
    }
    const changed = changedLimits(this.radiosLimitsForms()?.getRawValue() ?? {}, this.begun);
    const tabs = this.tools.getFormTabs();
    const answer = (this.tools.nonParallelLimitsResponse ?? {}) as LimitValues;
    const begun: Record<string, unknown> = {};
    for (const type of tabs) {
      const period = `${type}_limit_period`;
      begun[period] = answer[period + waiting(type, answer)] || answer[period] || MyLimitPeriod.DAY;
      begun[`${type}_limit`] = this.amountOf(type, answer);
    }
    if (this.tools.isGameSessionExistInResponse()) {
      tabs.push(gameSession);
      begun[MINUTES] = this.amountOf(gameSession, answer);
    }
    this.begun = begun;
    this.radiosLimitsTabs.set(tabs);
    this.radiosLimitsForms.set(createLimitFields(begun, changed, this.sending.isSending()));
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
    this.singleDailyBetAndWagerError.set(false);
    this.radiosLimitSuccess.set(false);
    this.sending
      .send(form, () => {
        form.disable();
        return this.tools
          .saveLimits((areRead) => this.takeValues(areRead))
          .pipe(finalize(() => this.radiosLimitsForms()?.enable()));
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.begun = this.radiosLimitsForms()?.getRawValue() ?? {};
          this.radiosLimitSuccess.set(true);
          this.saveLimitSuccess.emit();
        },
        error: (error: unknown) => {
          this.showRefusal(error);
          if (!isRefusal(error)) {
            this.answerLost.emit();
          }
        },
      });
  }

  /**
   * All kinds, as a form would show them that is opened now, except for what was changed in this one: that alone if
   * nobody knows what holds now. Unset if they contradict each other.
   */
  private takeValues(areRead: boolean): LimitValues | undefined {
    if (areRead) {
      this.initRadiosLimits(true);
    }
    const shown: LimitValues = this.radiosLimitsForms()?.getRawValue() ?? {};
    const values = areRead ? shown : changedLimits(shown, this.begun);
    this.singleDailyBetAndWagerError.set(isSingleBetAboveDay(shown));
    return this.singleDailyBetAndWagerError()
      ? undefined
      : { ...values, ...(MINUTES in values && { [MINUTES]: ['on', values[MINUTES] ?? ''] }) };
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

  private amountOf(type: NonParallelLimitsType, answer: LimitValues): unknown {
    const value = answer[`${type}_limit${waiting(type, answer)}`];
    return this.traits.hasWholeLimits ? Math.round(Number(value)) || '' : value || '';
  }
}

/** The ending of the fields that tell of a change to come. Saving what holds until then would take the change back. */
function waiting(type: NonParallelLimitsType, answer: LimitValues): string {
  const isWaiting = Number(answer[`${type}_limit_future`]) > 0 || answer[`${type}_limit_valid_from_future`];
  return isWaiting ? '_future' : '';
}
