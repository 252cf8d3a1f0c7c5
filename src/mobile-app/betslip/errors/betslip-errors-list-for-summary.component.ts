/*
 * Decides which stake messages a summary shows for the bet type in sourceType. ErrorsService says
 * which limit lines are shown, while the bets, combi and system services tell of stakes and
 * winnings that are too low. In the template the first limit error shuts out the two maximum
 * messages; the messages below them are independent of one another. Much of this state sits in
 * plain fields of services, so the methods are asked anew at change detection.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BetslipErrorComponent } from '@modules/betslip-errors-list/betslip-error.component';
import { EError } from '@modules/betslip-errors-list/betslip-error.enum';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ErrorsSummaryService } from '@modules/betslip/services/stakes/errors-summary.service';
import { TypeCombiService } from '@modules/betslip/services/stakes/type-combi.service';
import { TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { StakePipe } from '@modules/shared/pipes/stake.pipe';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';

/** What is wrong with the stake of a summary, and which limits it has met. Of two limits the lower one is told. */
@Component({
  selector: 'betslip-errors-list-for-summary',
  imports: [AsyncPipe, BetslipErrorComponent, StakePipe],
  template: `
    @if (isVisible(eError.LimitLowerThanMinimumStake)) {
      <betslip-error [index]="eError.LimitLowerThanMinimumStake">
        A valor total do cupom é muito alto. Reduza-o removendo algumas seleções.
      </betslip-error>
    } @else {
      @let maximumStake = (maximumStake$() | async) ?? 0;
      @if (!(isCombiLimitShown() && combi.limit < maximumStake)) {
        <betslip-error [index]="eError.WinnigsLimitExceed">
          Valor máximo de aposta permitido é de {{ maximumStake | stake: settings.currency() }}
        </betslip-error>
      }
      @if (!(isVisible(eError.WinnigsLimitExceed) && maximumStake < combi.limit)) {
        <betslip-error [index]="eError.CombiLimitExceed">
          Valor máximo de aposta permitido é de {{ combi.limit | stake: settings.currency() }}
        </betslip-error>
      }
    }
    @if (isUnderMinimumStake()) {
      <betslip-error>
        O valor mínimo de aposta permitido {{ sourceType() === betType.Combi ? '' : 'por seleção' }} é de
        {{ settings.getMinimumStake() | stake: settings.currency() }}
      </betslip-error>
    }
    @if (isPossibleWinBelowStake()) {
      <betslip-error>O valor de ganhos possíveis é menor que a aposta</betslip-error>
    }
    @if (isWithoutSystem()) {
      <betslip-error>Escolha pelo menos um sistema.</betslip-error>
    }
  `,
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipErrorsListForSummaryComponent {
  private readonly errors = inject(ErrorsService);
  private readonly errorsSummary = inject(ErrorsSummaryService);

  readonly sourceType = input.required<BetType>();

  protected readonly eError = EError;
  protected readonly betType = BetType;
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly combi = inject(TypeCombiService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly bets = inject(BetsService);
  private readonly system = inject(TypeSystemService);
  /**
   * toSignal() gives undefined until the stream has its first value, which the methods below turn
   * into false.
   */
  private readonly isCombiUnderMinimum = toSignal(this.combi.underMinimumStake$);
  private readonly isCombiWinBelowStake = toSignal(this.combi.possibleWinBelowStake$);
  /**
   * Being computed, it hands out the same observable while the signals it reads stay the same; a
   * new one at each change detection would make the async pipe subscribe over and over. It also
   * puts off reading sourceType, a required input that has no value yet at construction.
   */
  protected readonly maximumStake$ = computed(() => this.errorsSummary.getMaximumStakeAsObservable(this.sourceType()));

  /**
   * Asks for this summary's own type, so an error can be shown in one summary and not in another.
   */
  protected isVisible(id: EError): boolean {
    return this.errors.isLineShown(id, this.sourceType());
  }

  /** Of single bets and of systems, one may lack a stake where others have one. The keypad tells of what is being typed. */
  protected isUnderMinimumStake(): boolean {
    // Combi takes the answer from its service. Single and System look for a stake of exactly 0
    // among open bets or selected systems: singles with stakes 5 and 0 bring the message once the
    // keypad has lost focus. An empty list brings none, as some() is false for it.
    switch (this.sourceType()) {
      case BetType.Single:
        return !this.keyboard.focused && this.bets.getAllBets().some((bet) => isOpen(bet) && bet.stake === 0);
      case BetType.Combi:
        return !!this.isCombiUnderMinimum();
      case BetType.System:
        return !this.keyboard.focused && this.system.systems.some((one) => one.selected && one.stakePerBet === 0);
    }
  }

  protected isPossibleWinBelowStake(): boolean {
    return this.sourceType() === BetType.Combi && !!this.isCombiWinBelowStake();
  }

  /** Too many bankers leave a chosen one without combinations. */
  protected isWithoutSystem(): boolean {
    // True when no system is selected, and also when the selected ones have no combinations. One
    // selected system with 3 combinations is enough to make it false, even beside another with
    // none.
    return (
      this.sourceType() === BetType.System &&
      !this.system.systems.some(({ selected, combinations }) => selected && combinations.length > 0)
    );
  }

  /**
   * Lets the template tell the lower limit. With a shown combi limit of 80 and a maximum stake of
   * 100, the winnings line is dropped and 80 remains; with 100 and 80, the combi line is dropped
   * if the winnings line is shown. Equal limits drop neither.
   */
  protected isCombiLimitShown(): boolean {
    return this.sourceType() === BetType.Combi && this.isVisible(EError.CombiLimitExceed);
  }
}

/**
 * Leaves out bets that are inactive, suspended or not visible, so that a stake of 0 on them brings
 * no message.
 */
function isOpen({ isActive, isSuspendedOrNotVisible }: BetslipBet): boolean {
  return isActive && !isSuspendedOrNotVisible;
}
