import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AnonymousBetDifferences } from '@modules/betslip/e-betslip/anonymous-bet-differences';
import { AnonymousBetService } from '@modules/betslip/e-betslip/anonymous-bet.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { TypeStateService } from '@modules/betslip/services/stakes/type-state.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';

/** Tells what has changed in a loaded betslip since it was stored. */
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

  constructor() {
    const placement = inject(PlaceBetService);
    inject(AnonymousBetService)
      .dataReadySubject.pipe(takeUntilDestroyed())
      .subscribe((data) => {
        placement.toggleProcessingModal(false);
        this.data.set(data);
        this.frame().show();
      });
  }
}
