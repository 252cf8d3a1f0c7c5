/*
 * Opens a modal when a placement is refused and offers a way on that fits the refusal's code.
 * Refusals arrive from `PlaceBetService`; the latest is kept in a signal, from which both button
 * flags are derived. Either button closes the modal and the betslip before it navigates.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { BetslipResponseErrorCodesEnum } from '../enums/betslip-response-error-codes.enum';
import { PlaceBetErrorResponse } from '../models/place-bet';
import { PlaceBetService } from '../services/placement/place-bet.service';
import { REFUSAL_NOTICES } from '../services/placement/placement-refusals';
import { ToggleService } from '../services/toggle.service';

const { BLOCK_FOR_GAME, NO_FUNDS, FUNDS_TOO_LOW, INSUFFICIENT_FUNDS } = BetslipResponseErrorCodesEnum;
/**
 * Typed by the optional code, so `has` also takes undefined, which isn't in the set.
 */
const TOO_LITTLE_MONEY: ReadonlySet<PlaceBetErrorResponse['code']> = new Set([
  FUNDS_TOO_LOW,
  NO_FUNDS,
  INSUFFICIENT_FUNDS,
]);

/** Says why a bet was not placed, or that nobody knows, and leads on where that helps. */
@Component({
  selector: 'place-bet-error',
  imports: [ModalComponent],
  templateUrl: './place-bet-error.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceBetErrorComponent {
  private readonly placement = inject(PlaceBetService);
  private readonly toggle = inject(ToggleService);
  private readonly navigation = inject(NavigationService);
  private readonly isMachine = inject(EnvironmentHelper).config.app === 'terminal';

  /**
   * Reading it before the view exists throws, so the constructor touches it only inside callbacks.
   */
  protected readonly frame = viewChild.required(ModalComponent);
  /**
   * The empty object has no code, so both buttons stay hidden until a refusal comes.
   */
  protected readonly refusal = signal<PlaceBetErrorResponse>({});
  /** A shop's machine has no page for deposits, whoever is signed in. */
  protected readonly showDepositButton = computed(() => TOO_LITTLE_MONEY.has(this.refusal().code) && !this.isMachine);
  protected readonly showSupportButton = computed(() => this.refusal().code === BLOCK_FOR_GAME);

  constructor() {
    this.placement.betRejectedSubject.pipe(takeUntilDestroyed()).subscribe((refusal) => {
      // Codes in `REFUSAL_NOTICES` change nothing here, neither the processing modal nor the
      // button. An empty object is truthy and passes the first check.
      if (refusal && !REFUSAL_NOTICES.has(refusal.code)) {
        this.placement.toggleProcessingModal(false);
        // Set before the modal opens, so that text and buttons belong to this refusal and not to
        // the one before.
        this.refusal.set(refusal);
        this.show();
        this.placement.setPlaceBetButtonReady(true);
      }
    });
    whenUserGoes(() => this.frame().hide());
  }

  show(): void {
    this.frame().show();
  }

  protected navigateToDeposit(): void {
    this.leaveFor(() => this.navigation.navigateToDeposit());
  }

  protected goToSupport(): void {
    this.leaveFor(() => this.navigation.navigateToSupport());
  }

  /**
   * Navigation comes as a callback because it must start last, after modal and betslip are told to
   * close. Nobody waits for its promise.
   */
  private leaveFor(goOn: () => Promise<unknown>): void {
    this.frame().hide();
    this.toggle.toggle(false);
    void goOn();
  }
}
