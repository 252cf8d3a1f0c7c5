/*
 * Shows a dialog that closes itself when its timer ends, and lets a flag on AuthorizationService
 * decide whether it can be left earlier. The flag outlives the component: the first showing finds
 * it false and sets it, so later ones have no cross and a disabled button.
 * ResponsibleGamingToolsService clears it once the user is no longer signed in.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { timer } from 'rxjs';

const SHOWING_TIME = 10_000;

/** Asks players to play responsibly, and leaves by itself. Only the first one of a visit can be left before. */
@Component({
  selector: 'self-exclusion-reminder-modal',
  imports: [ModalComponent],
  template: `
    <app-modal cssClasses="sb-modal--framed" [isClosable]="!isRepeated()">
      <ng-container modal-title>Por favor, jogue com responsabilidade!</ng-container>
      <ng-container modal-content-type="standard">
        <p class="sb-modal__text">
          Você pode fazer a autoexclusão em jogos ao registrar-se no registro nacional de autoexclusão
          <a target="_blank" rel="noopener" [href]="register">aqui</a>
        </p>
        <div class="sb-modal__action">
          <button type="button" class="btn btn--big btn--quiet" [disabled]="isDisabled()" (click)="onClickContinue()">
            continuar
          </button>
        </div>
      </ng-container>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelfExclusionReminderModalComponent implements AfterViewInit {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isRepeated = signal(false);
  protected readonly isDisabled = signal(false);
  protected readonly register = inject(EnvironmentHelper).environment.responsibleGaming.nationalRegister;

  ngAfterViewInit(): void {
    // Has to be read before the flag is set below, or even the first showing would count as
    // repeated. The signal keeps the old value for as long as this dialog lives.
    this.isRepeated.set(this.authorization.selfExclusionReminderDisplayed);
    this.isDisabled.set(this.isRepeated());
    this.authorization.selfExclusionReminderDisplayed = true;
    // Ends with the component. Otherwise a dialog left early would still navigate later and could
    // close the one that followed it.
    timer(SHOWING_TIME)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.isDisabled.set(false);
        this.hideModal();
      });
  }

  protected hideModal(): void {
    void this.navigation.navigateToClosedModal();
  }

  protected onClickContinue(): void {
    const closed = this.navigation.navigateToClosedModal();
    // Listeners hear of it only once the closing navigation has resolved, so what they open
    // doesn't compete with it. The session refresh below doesn't wait. Closing by the timer does
    // neither of the two.
    void closed.then(() => this.authorization.checkPlaceBetAfterLogin$.next());
    this.authorization.refreshSession();
  }
}
