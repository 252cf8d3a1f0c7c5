/*
 * Lets the user choose a period and, after a second question, asks the server to block the account
 * for it. The periods are requested as soon as the component is created. Submitting only opens the
 * confirmation; the request goes out from there, and its outcome is shown in the result modal.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { BlockPeriod } from '@modules/responsible-gaming-tools/limits-answers';
import { FormSending } from '@modules/shared/forms/form-sending';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { LoadProgress } from '@modules/shared/load-failed/load-progress';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AccountBreakService } from '@modules/user-manager/services/account-break.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

const NOT_BLOCKED = 'Não foi possível bloquear sua conta. Tente novamente.';

/** Players shut their account for a time, without further explanations. */
@Component({
  selector: 'self-exclusion',
  imports: [LoadStateComponent, ModalComponent, ReactiveFormsModule, ResultModalComponent, ZvkIconComponent],
  templateUrl: './self-exclusion.component.html',
  styleUrl: '../settings-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelfExclusionComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly breaks = inject(AccountBreakService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly feedback = viewChild.required(ResultModalComponent);
  protected readonly confirmation = viewChild.required(ModalComponent);

  /**
   * Undefined until a list has arrived, so that an empty list can be told from one that hasn't
   * come.
   */
  protected readonly selfExclusions = signal<readonly BlockPeriod[] | undefined>(undefined);
  protected readonly loading = new LoadProgress();
  protected readonly sending = new FormSending();
  /**
   * Null until a period is chosen. Null and an empty key alike count as no choice in onSubmit.
   */
  protected readonly form = new FormGroup({ selfExclusion: new FormControl<BlockPeriod['key'] | null>(null) });

  constructor() {
    this.getSelfExclusions();
  }

  protected getSelfExclusions(): void {
    // The DestroyRef is passed on because takeUntilDestroyed can find it by itself only in an
    // injection context, which a later call of this method wouldn't have.
    this.loading
      .follow(this.authorization.getSelfExclusions())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ results }) => this.selfExclusions.set(results));
  }

  protected onSubmit(): void {
    if (this.form.value.selfExclusion) {
      this.confirmation().show();
    } else {
      this.feedback().error('Select value');
    }
  }

  protected onConfirm(): void {
    this.confirmation().hide();
    // The request is passed as a function: send decides when it is made, and the choice is read
    // from the form only then.
    this.sending
      .send(this.form, () => this.authorization.setSelfExclusion(this.form.value.selfExclusion ?? ''))
      .pipe(this.breaks.tellOutcome())
      .subscribe({
        next: () => this.feedback().success('success'),
        // The server's own message goes first; the general text stands in only if that is null or
        // undefined.
        error: (error: unknown) => this.feedback().error(readRefusal(error).error_message ?? NOT_BLOCKED),
      });
  }
}
