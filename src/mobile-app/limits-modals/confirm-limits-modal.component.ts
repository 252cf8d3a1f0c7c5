import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { PendingLimit } from '@modules/shared/models/user-balance';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { ConfirmLimitsService } from './confirm-limits.service';

/** The user decides which limits are to rise. */
@Component({
  selector: 'confirm-limits-modal',
  imports: [ModalComponent, ReactiveFormsModule, ZvkIconComponent],
  templateUrl: './confirm-limits-modal.component.html',
  styles: '.sb-table { margin-top: var(--kv-s3); } .check-row { justify-content: center; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmLimitsModalComponent implements OnInit {
  private readonly user = inject(UserQueries);
  private readonly confirmLimitsService = inject(ConfirmLimitsService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly limits = signal<readonly PendingLimit[]>([]);
  /** By identifier whether the change is wanted. */
  protected readonly form = new FormRecord<FormControl<boolean | null>>({});
  protected readonly sending = new FormSending();
  protected readonly hasFailed = signal(false);

  /** Lists that come later are left to the next dialog. */
  ngOnInit(): void {
    const limits = this.user.confirmLimits.value;
    if (limits) {
      this.createForm(limits);
    } else {
      void this.navigation.navigateToClosedModal();
    }
  }

  protected createForm(limits: readonly PendingLimit[]): void {
    limits.forEach(({ pk }) => this.form.addControl(String(pk), new FormControl(true)));
    this.limits.set(limits);
  }

  protected onSubmitConfirmLimits(): void {
    const choices = Object.entries(this.form.getRawValue());
    const chosen = (isWanted: boolean) => choices.filter(([, value]) => !!value === isWanted).map(([pk]) => pk);
    this.hasFailed.set(false);
    this.sending
      .send(this.form, () => this.confirmLimitsService.confirmLimits(chosen(true), chosen(false)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => void this.navigation.navigateToClosedModal(),
        error: () => void this.keepUndecided(),
      });
  }

  /** The operator may have the decision all the same, also from another device. What is left is ready for another try. */
  private async keepUndecided(): Promise<void> {
    const undecided = await this.confirmLimitsService.findUndecided();
    if (this.destroyRef.destroyed) {
      return;
    }
    const decided = this.limits().filter(({ pk }) => undecided && !undecided.some((limit) => limit.pk === pk));
    decided.forEach(({ pk }) => this.form.removeControl(String(pk)));
    this.limits.update((limits) => limits.filter((limit) => !decided.includes(limit)));
    if (this.limits().length > 0) {
      this.hasFailed.set(true);
    } else {
      void this.navigation.navigateToClosedModal();
    }
  }
}
