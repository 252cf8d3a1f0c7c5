/*
 * Keeps one form group for each variant of the system and passes what the user enters to
 * TypeSystemService, which holds the values. A handler reads its field, works out the matching
 * stake or total from the number of combinations, writes both to the service and then announces
 * the change. Changes from outside come back through streams of the service, and setForm builds
 * the groups anew from it. Groups and variants share their index, so both lists must keep the same
 * order.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { SelectionErrorsListComponent } from '@modules/betslip-errors-list/selection-errors-list.component';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { decorateCurrency, shareEvenly, toAmount } from '@modules/betslip/base/betslip-amounts';
import { BetslipSystem } from '@modules/betslip/classes/betslip-system';
import { UserInputSource } from '@modules/betslip/enums/user-input-source.enum';
import { StoredStake } from '@modules/betslip/models/betslip-storage-data';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { SystemCheckbox, TypeSystemService } from '@modules/betslip/services/stakes/type-system.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { StakeFieldComponent } from '../stake-field.component';

/**
 * Derived from createControls, so a control added there is known to getControl by name and type.
 */
type VariantControls = ReturnType<BetslipSystemsComponent['createControls']>;

/** The variants of a system: which ones are played, and with which stake. */
@Component({
  selector: 'betslip-systems',
  imports: [SelectionErrorsListComponent, StakeFieldComponent, ZvkIconComponent],
  templateUrl: './betslip-systems.component.html',
  styleUrl: './betslip-systems.component.scss',
  // The variants change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipSystemsComponent implements OnInit {
  protected readonly system = inject(TypeSystemService);
  protected readonly settings = inject(BetslipSettingsService);
  private readonly betslip = inject(BetslipService);
  private readonly bets = inject(BetsService);
  private readonly destroyRef = inject(DestroyRef);

  /** One for each variant. */
  form: readonly FormGroup<VariantControls>[] = [];
  /** Active ones. */
  numberOfBets = 0;
  /** What all combinations share, as set in the summary. */
  stakePerBet = 0;
  /** The total that has the focus is another one than it was. */
  private isTotalTyped = false;

  ngOnInit(): void {
    this.setForm();
    this.system.systemsUpdated.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.setForm());
    this.system.selectSystemCheckboxes$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((copied) => this.takeCopiedVariants(copied));
    // Read once for the start; the subscription below keeps it up to date.
    this.stakePerBet = this.system.getStakePerBet();
    this.system.stakePerBetChanged
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((stake) => (this.stakePerBet = stake));
  }

  /**
   * Replaces all groups with new ones filled from the service, so text that no handler has passed
   * on is lost.
   */
  setForm(): void {
    this.numberOfBets = this.bets.getNumberOfActiveBets();
    this.form = this.system.getSystems().map((variant) => new FormGroup(this.createControls(variant)));
  }

  /**
   * The index must belong to an existing group. The assertion hides a missing one from the type
   * check, and the access would then throw.
   */
  getControl<Name extends keyof VariantControls>(index: number, name: Name): VariantControls[Name] {
    return this.form[index]!.controls[name];
  }

  /**
   * Expects the control to hold the new choice already. A variant being chosen takes the shared
   * stake if there is one: with 2 for each bet and 3 combinations its total becomes 6. Without a
   * shared stake, or when the choice is taken back, the stake in its own field is kept.
   */
  onSelectedClick(index: number): void {
    const selected = this.getControl(index, 'selected').value;
    this.system.updateSystem(index, 'selected', selected);
    const stake =
      selected && this.stakePerBet > 0 ? this.stakePerBet : toAmount(this.getControl(index, 'stakePerBet').value);
    this.setStakePerBet(index, stake);
    this.setTotalStake(index, stake * this.countCombinations(index));
    this.system.systemsChanged.next();
    this.system.variantsChanged$.next();
  }

  onKeyupStakePerBet(index: number): void {
    // This field isn't rewritten while the user types in it; the total follows from it.
    const stake = toAmount(this.getControl(index, 'stakePerBet').value);
    this.system.updateSystem(index, 'stakePerBet', stake);
    // A stake of zero takes the variant out of play again.
    this.select(index, stake > 0);
    // Must come before tellOfStakes, which reads the total back from its field.
    this.setTotalStake(index, stake * this.countCombinations(index));
    this.tellOfStakes(index);
  }

  onKeyupTotalStake(index: number): void {
    // Tells onBlurTotalStake that there is something to even out.
    this.isTotalTyped = true;
    this.updateTotalStake(index, this.getControl(index, 'totalStake').value);
  }

  /** Shares it among the combinations. */
  updateTotalStake(index: number, value: StoredStake): void {
    const total = toAmount(value);
    this.system.updateSystem(index, 'totalStake', total);
    this.select(index, total > 0);
    // The total keeps what was typed until its field loses the focus, so the text doesn't change
    // under the cursor.
    this.setStakePerBet(index, this.shareTotal(index, total));
    this.tellOfStakes(index);
  }

  onFocusStakePerBet(): void {
    this.system.systemsFocused = true;
  }

  onBlurStakePerBet(): void {
    this.system.systemsFocused = false;
  }

  onFocusTotalStake(): void {
    // If nothing is typed before the blur, the amounts stay as they are.
    this.isTotalTyped = false;
    this.system.systemsFocused = true;
  }

  /** What can't be shared evenly isn't placed: the total goes down to what is. */
  onBlurTotalStake(index: number): void {
    if (this.isTotalTyped) {
      this.isTotalTyped = false;
      // If 10 shared among 3 combinations comes to 3.33 each, the total becomes 9.99.
      const stake = this.shareTotal(index, toAmount(this.getControl(index, 'totalStake').value));
      this.setStakePerBet(index, stake);
      this.setTotalStake(index, stake * this.countCombinations(index));
      this.system.systemsChanged.next();
    }
    this.system.systemsFocused = false;
  }

  protected toggleSelected(index: number): void {
    const control = this.getControl(index, 'selected');
    // Set first, because onSelectedClick reads the choice from the control.
    control.setValue(!control.value);
    this.onSelectedClick(index);
  }

  /**
   * Amounts go through decorateCurrency on their way into a control, so they have to be read back
   * with toAmount.
   */
  private createControls({ selected, stakePerBet, totalStake }: BetslipSystem) {
    return {
      selected: new FormControl(selected, { nonNullable: true }),
      stakePerBet: new FormControl(decorateCurrency(stakePerBet), { nonNullable: true }),
      totalStake: new FormControl(decorateCurrency(totalStake), { nonNullable: true }),
    };
  }

  /** The variants of a placed bet that the user plays again. Once they are chosen, the user may change them. */
  private takeCopiedVariants(copied: readonly SystemCheckbox[]): void {
    const systems = this.system.getSystems();
    // Sizes count from 1 and variants from 0: size 2 is the variant at index 1. Sizes beyond the
    // present variants are left out, and if none remain nothing is changed.
    const found = copied.filter(({ numberOfWinSelections: size }) => size > 0 && size <= systems.length);
    if (found.length === 0) {
      return;
    }
    systems.forEach((_, index) => {
      const variant = found.find(({ numberOfWinSelections }) => numberOfWinSelections === index + 1);
      this.system.updateSystem(index, 'selected', !!variant);
      // A variant that wasn't copied is no longer selected, but its stakes aren't touched here.
      if (variant) {
        // Matches that are over have taken their combinations along.
        this.system.updateSystem(index, 'stakePerBet', variant.stakePerCombination);
        this.system.updateSystem(index, 'totalStake', variant.stakePerCombination * this.countCombinations(index));
      }
    });
    // Has to follow the updates, since the new controls take their values from the variants.
    this.setForm();
    const total = this.system.getTotalStake();
    this.betslip.registerUserInputInLocalStorage('type-system', 'totalStake', total, UserInputSource.app);
    this.system.setNewTotalStake(total);
    // The list was read before the updates, so this relies on the variants being changed in place.
    this.system.setSystemsToLocalStorage(systems);
    this.system.totalStakeSystemsUpdated.next(total);
    // Clears the request. The empty list comes back to this method through the subscription in
    // ngOnInit and ends at the check for nothing found.
    this.system.selectSystemCheckboxes$.next([]);
  }

  /**
   * Sets control and service together but announces nothing; that is left to the callers.
   */
  private select(index: number, selected: boolean): void {
    this.getControl(index, 'selected').setValue(selected);
    this.system.updateSystem(index, 'selected', selected);
  }

  /**
   * Field and service must stay in step: the field gets the formatted amount, the service the
   * number.
   */
  private setStakePerBet(index: number, stake: number): void {
    this.getControl(index, 'stakePerBet').setValue(decorateCurrency(stake));
    this.system.updateSystem(index, 'stakePerBet', stake);
  }

  private setTotalStake(index: number, total: number): void {
    this.getControl(index, 'totalStake').setValue(decorateCurrency(total));
    this.system.updateSystem(index, 'totalStake', total);
  }

  /** From now on the stakes of single variants count, not a total or a stake that all share. */
  private tellOfStakes(index: number): void {
    const total = toAmount(this.getControl(index, 'totalStake').value);
    this.betslip.registerUserInputInLocalStorage('type-system', 'systemTotalStake', total);
    this.system.systemsChanged.next();
    this.system.resetStakePerBet();
  }

  /**
   * Zero for an index without a variant, so a total worked out from it is zero as well.
   */
  private countCombinations(index: number): number {
    return this.system.getSystems()[index]?.combinations.length ?? 0;
  }

  private shareTotal(index: number, total: number): number {
    return shareEvenly(total, this.countCombinations(index));
  }
}
