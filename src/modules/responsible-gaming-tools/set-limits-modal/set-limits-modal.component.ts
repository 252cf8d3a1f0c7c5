import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { LIMITS_SAVED } from '../limit-labels';
import { PreparedLimit } from '../limits-answers';
import { ResponsibleGamingToolsService } from '../responsible-gaming-tools.service';
import { TableLimitsFormComponent } from '../table-limits-form/table-limits-form.component';

/** Whoever has no limits sets them before going on. It comes again while the server says that there are none. */
@Component({
  selector: 'set-limits-modal',
  imports: [ModalComponent, TableLimitsFormComponent],
  templateUrl: './set-limits-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetLimitsModalComponent implements AfterViewInit {
  private readonly tools = inject(ResponsibleGamingToolsService);
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly hasNoSuccessModal = inject(EnvironmentHelper).environment.disableLimitsSuccessModal;
  private readonly destroyRef = inject(DestroyRef);

  private readonly limitsModal = viewChild.required<ModalComponent>('limitsModal');
  private readonly successModal = viewChild.required<ModalComponent>('successModal');
  private readonly form = viewChild.required(TableLimitsFormComponent);

  /**
   * The form knows accounts with a limit for each period alone: all others need a way out. So does whoever has limits
   * after all, when the answer to them was lost.
   */
  protected readonly canBeLeft = signal(false);
  protected readonly savedText = LIMITS_SAVED;

  ngAfterViewInit(): void {
    this.createLimits();
  }

  createLimits(wasAnswerLost = false): void {
    this.tools
      .getParallelLimits()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (isParallel) => {
          this.canBeLeft.set(!isParallel || (wasAnswerLost && this.tools.parallelLimitsData.some(isSet)));
          this.limitsModal().show();
          if (isParallel) {
            this.form().reload();
          }
        },
        error: () => {
          if (!this.limitsModal().visible) {
            // Unseen it would keep every other dialog away.
            void this.navigation.navigateToClosedModal();
          }
        },
      });
  }

  protected reloadLimits(): void {
    this.createLimits(true);
    this.tools.changedInDialog$.next();
  }

  protected tableLimitsSaveSuccess(): void {
    this.tools.changedInDialog$.next();
    this.handleShowSuccessModal();
  }

  protected handleShowSuccessModal(): void {
    if (this.hasNoSuccessModal) {
      void this.limitsModal().close(true);
      this.askForNextDialog();
    } else {
      this.limitsModal().hide();
      this.successModal().show();
    }
  }

  /** The answer opens what the user has to see next. */
  protected askForNextDialog(): void {
    this.authorization.refreshSession();
  }
}

function isSet({ future_value: next, value }: PreparedLimit): boolean {
  return Number(value) > 0 || Number(next) > 0;
}
