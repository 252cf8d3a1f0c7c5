import { DecimalPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { finalize } from 'rxjs';
import { changedLimits, createLimitFields, LimitsFormGroup, LimitValues } from '../changed-limits';
import { LimitAmountDirective } from '../limit-amount.directive';
import { limitTime } from '../limit-time';
import { PreparedLimit } from '../limits-answers';
import { readLimitsRefusal } from '../limits-refusal';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { findRealityCheck, RealityCheckLimit } from './reality-check';
import { RealityCheckIntervalLimitComponent } from './reality-check-interval-limit.component';

interface LimitsGroup {
  readonly name: MyLimitType;
  readonly limits: readonly (PreparedLimit & { readonly formError: string | null })[];
}

const HEADINGS: Readonly<Partial<Record<MyLimitType, string>>> = {
  [MyLimitType.DEPOSIT]: 'Depósito',
  [MyLimitType.WAGER]: 'Aposta',
  [MyLimitType.LOST]: 'Perda',
  [MyLimitType.GAME_SESSION_TIME]: 'aposta',
  [MyLimitType.SINGLE_BET]: 'Aposta única',
};
const PERIODS: Readonly<Record<MyLimitPeriod, string>> = {
  [MyLimitPeriod.DAY]: 'Diário',
  [MyLimitPeriod.WEEK]: 'Semanal',
  [MyLimitPeriod.MONTH]: 'Mensal',
};

/** The limits of a player who has one for each period. It shows nothing until its screen has loaded them. */
@Component({
  selector: 'table-limits-form',
  imports: [
    DecimalPipe,
    LimitAmountDirective,
    ReactiveFormsModule,
    RealityCheckIntervalLimitComponent,
    ResultModalComponent,
  ],
  templateUrl: './table-limits-form.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableLimitsFormComponent {
  readonly shortVersion = input(false);
  readonly saveLimitSuccess = output();
  /** Nobody knows what was saved: the limits have to be read again. */
  readonly answerLost = output();

  protected readonly tools = inject(ResponsibleGamingToolsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly singleErrorModal = viewChild.required(ResultModalComponent);

  protected readonly groupedLimitsFormByType = signal<readonly LimitsGroup[]>([]);
  /** An empty field stands for no limit, and isn't sent. */
  protected readonly limitsFormWithoutZeroDefaultValue = signal<LimitsFormGroup | undefined>(undefined);
  /** What the fields began with, or what was saved last. */
  private begun: LimitValues = {};
  protected readonly realityCheck = signal<RealityCheckLimit | undefined>(undefined);
  protected readonly limitsEditMode = signal(false);
  protected readonly sending = new FormSending();

  protected readonly gameSession = MyLimitType.GAME_SESSION_TIME;
  protected readonly headings = HEADINGS;
  protected readonly time = limitTime;

  /**
   * To be called when the service has read the limits. What was typed is gone, or stays for somebody who may be at it:
   * always while it is being saved.
   */
  reload(keepsTyped = false): void {
    if (!keepsTyped && !this.sending.isSending()) {
      this.limitsEditMode.set(false);
      this.limitsFormWithoutZeroDefaultValue.set(undefined);
    }
    const changed = changedLimits(this.limitsFormWithoutZeroDefaultValue()?.getRawValue() ?? {}, this.begun);
    const { parallelLimitsData, parallelLimitsResponse, parallellLimitsTypes } = this.tools;
    const realityCheck = parallelLimitsResponse && findRealityCheck(parallelLimitsResponse);
    this.begun = {
      ...Object.fromEntries(parallelLimitsData.map((limit) => [limit.name, startValue(limit)])),
      ...(realityCheck && { [realityCheck.controlName]: realityCheck.chosen }),
    };
    this.groupedLimitsFormByType.set(
      parallellLimitsTypes.map((name) => ({
        name,
        limits: parallelLimitsData.filter(({ type }) => type === name).map((limit) => ({ ...limit, formError: null })),
      })),
    );
    this.realityCheck.set(realityCheck);
    this.limitsFormWithoutZeroDefaultValue.set(createLimitFields(this.begun, changed, this.sending.isSending()));
  }

  protected enableEditLimits(): void {
    this.limitsEditMode.set(true);
  }

  protected cancelEditLimits(): void {
    this.limitsEditMode.set(false);
    this.showErrors({});
  }

  protected onSubmitFormWithoutEmptyValues(): void {
    const form = this.limitsFormWithoutZeroDefaultValue();
    if (!form) {
      return;
    }
    this.sending
      .send(form, () => {
        form.disable();
        this.showErrors({});
        return this.tools
          .saveLimits((areRead) => this.takeValues(areRead))
          .pipe(finalize(() => this.limitsFormWithoutZeroDefaultValue()?.enable()));
      })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => {
          this.begun = this.limitsFormWithoutZeroDefaultValue()?.getRawValue() ?? {};
          this.limitsEditMode.set(false);
          this.saveLimitSuccess.emit();
        },
        error: (error: unknown) => {
          const { general, fields } = readLimitsRefusal(error);
          this.showErrors(fields);
          this.singleErrorModal().error(general.join(', '));
          if (!isRefusal(error)) {
            this.answerLost.emit();
          }
        },
      });
  }

  protected periodOf({ type, period }: PreparedLimit): string {
    return type === this.gameSession ? 'Tempo de sessão diário de jogos' : PERIODS[period];
  }

  protected gameSessionAsHours({ sum }: PreparedLimit): number {
    return Math.floor(Number(sum) / 60);
  }

  protected gameSessionAsMinutes({ sum }: PreparedLimit): number {
    return Math.floor(Number(sum) % 60);
  }

  /**
   * All filled fields, as a form would show them that is opened now, except for what was changed in this one. If nobody
   * knows what holds now, only what is new to the operator, also where it is a suggestion.
   */
  private takeValues(areRead: boolean): LimitValues {
    if (areRead) {
      this.reload(true);
    }
    const shown = this.limitsFormWithoutZeroDefaultValue()?.getRawValue() ?? {};
    const held = Object.fromEntries(this.tools.parallelLimitsData.map((limit) => [limit.name, heldValue(limit)]));
    const values = areRead ? shown : changedLimits(shown, { ...this.begun, ...held });
    return Object.fromEntries(Object.entries(values).filter(([, value]) => value !== ''));
  }

  /** The last one of each field. */
  private showErrors(errors: Readonly<Record<string, readonly string[]>>): void {
    this.groupedLimitsFormByType.update((groups) =>
      groups.map((group) => ({
        ...group,
        limits: group.limits.map((limit) => ({ ...limit, formError: errors[limit.name]?.at(-1) ?? null })),
      })),
    );
  }
}

/** What holds, or what the operator suggests. */
function startValue(limit: PreparedLimit): string {
  const start = heldValue(limit) || limit.defaultValue;
  return Number(start) === 0 ? '' : String(start);
}

/** The change to come, or the limit that stays. */
function heldValue({ future_value: next, value }: PreparedLimit): number | string {
  return next || (Number(value) > 0 ? value : '');
}
