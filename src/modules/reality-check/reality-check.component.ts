import { AfterViewInit, ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { RealityCheck } from '@modules/shared/models/user-balance';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { AccountBreakService } from '@modules/user-manager/services/account-break.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { map } from 'rxjs';

/** In minutes. */
const BREAK = 1440;

/** Shows players what they have played, and asks whether they want to go on. Nobody is pushed to. */
@Component({
  selector: 'reality-check',
  imports: [ModalComponent],
  templateUrl: './reality-check.component.html',
  styles: '.facts + .sb-modal__text { margin-top: var(--kv-s3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RealityCheckComponent implements AfterViewInit {
  private readonly authorization = inject(AuthorizationService);
  private readonly breaks = inject(AccountBreakService);
  private readonly navigation = inject(NavigationService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly modal = viewChild.required(ModalComponent);

  protected readonly realityCheckData = signal<RealityCheck | null>(null);
  protected readonly confirmBreak = signal(false);
  protected readonly errorMessage = signal(false);
  /** The figures may be there before the app knows more of their player. */
  protected readonly canBeBlocked = toSignal(
    this.authorization.infoResponseSubject$.pipe(map(() => this.authorization.canBeBlockViaRealityCheck)),
  );
  protected readonly sending = new FormSending();

  ngAfterViewInit(): void {
    this.realityCheckData.set(this.authorization.getRealityCheckData());
    if (this.realityCheckData()) {
      this.modal().show();
    } else {
      void this.leaveUnseen();
    }
  }

  protected continue(): void {
    void this.modal().close();
  }

  protected navigateToMyBets(): void {
    void this.navigation.navigateToMyBets();
  }

  protected takeBreak(): void {
    this.confirmBreak.set(true);
  }

  protected confirmBlock(): void {
    // Goes on when the dialog is left meanwhile: the server may have ended the session by then.
    this.sending
      .send(new FormGroup({}), () => this.authorization.setSelfExclusion(BREAK))
      .pipe(this.breaks.tellOutcome())
      .subscribe({
        next: () => {
          this.authorization.logoutWithoutHttp();
          void this.navigation.navigateToHome();
        },
        error: () => this.errorMessage.set(true),
      });
  }

  protected logout(): void {
    void this.modal().close();
    this.authorization.logOut().subscribe({
      next: () => void this.navigation.navigateToHome(),
      // The user is still signed in, and sees it.
      error: () => undefined,
    });
  }

  /** After a reload there are no figures before the next balance. One that comes while the dialog leaves counts, too. */
  private async leaveUnseen(): Promise<void> {
    await this.navigation.navigateToClosedModal();
    if (this.authorization.getRealityCheckData()) {
      this.redirectionQueue.addToQueue('reality-check', 'modal');
    }
  }
}
