/*
 * Shows one dialog for two sources of news: the withdrawal notice, followed by an effect on its
 * signal, and a loaded betslip, announced by dataReadySubject. Both end in tell(), which hands the
 * differences to the template and opens the frame. News that arrives while the dialog is open
 * replaces the text in place.
 */
import { ChangeDetectionStrategy, Component, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AnonymousBetDifferences } from '@modules/betslip/e-betslip/anonymous-bet-differences';
import { AnonymousBetService } from '@modules/betslip/e-betslip/anonymous-bet.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeStateService } from '@modules/betslip/services/stakes/type-state.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { PressShield } from '@modules/shared/modal/press-shield';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { WithdrawalNotice } from './withdrawal-notice.service';

/** Tells what has changed in a loaded betslip since it was stored, and what the operator has taken out of any betslip. */
@Component({
  selector: 'anonymous-bet-modal',
  imports: [ModalComponent, ParticipantsPipe],
  templateUrl: './anonymous-bet-modal.component.html',
  styleUrl: './anonymous-bet-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnonymousBetModalComponent {
  protected readonly frame = viewChild.required(ModalComponent);
  protected readonly data = signal<AnonymousBetDifferences>({});
  protected readonly typesNames = inject(TypeStateService).typeStates.map(({ name }) => name);

  protected readonly withdrawal = inject(WithdrawalNotice);
  private readonly shield = inject(PressShield);

  constructor() {
    effect(() => {
      const changes = this.withdrawal.changes();
      if (changes) {
        // The effect is to run for new changes alone. Without untracked(), signals read inside
        // tell(), the frame query among them, would become its dependencies as well.
        untracked(() => this.tell(changes));
      }
    });
    const placement = inject(PlaceBetService);
    inject(AnonymousBetService)
      .dataReadySubject.pipe(takeUntilDestroyed())
      .subscribe((data) => {
        // The processing modal is told to go before this dialog is shown.
        placement.toggleProcessingModal(false);
        this.tell(data);
      });
  }

  private tell(data: AnonymousBetDifferences): void {
    // With the dialog closed there is no former text to answer, so the shield is left alone.
    if (this.frame().visible) {
      // The text has changed: a press that was on its way was an answer to the former one.
      this.shield.raise();
    }
    this.data.set(data);
    this.frame().show();
  }
}
