import { inject } from '@angular/core';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BetslipBet } from '../../classes/betslip-bet';
import { BetslipStorageData, BetTypeKey } from '../../models/betslip-storage-data';
import { BetsService } from '../picks/bets.service';
import { TaxService } from './tax.service';
import { UserService } from '../user.service';

const { BETSLIP } = LocalStorageNamespace;

/** What the three ways to stake the betslip's bets have in common. */
export abstract class TypeCalculator<Key extends BetTypeKey> {
  protected readonly bets = inject(BetsService);
  protected readonly settings = inject(BetslipSettingsService);
  protected readonly user = inject(UserService);
  protected readonly tax = inject(TaxService);
  protected readonly bonus = inject(BonusService);
  private readonly storage = inject(LocalStorageService);

  /** Under which the device keeps the type's own values. */
  protected abstract readonly key: Key;

  protected get minimumStake(): number {
    return this.settings.getMinimumStake() ?? 0;
  }

  get minimalSingleRate(): number {
    return this.bets.getMinimalSingleRate();
  }

  protected isOpen({ isSuspendedOrNotVisible }: BetslipBet): boolean {
    return !isSuspendedOrNotVisible;
  }

  /** The odds of the bets together, without those that take no bets now. */
  protected multiplyOdds(bets: readonly BetslipBet[]): number {
    return bets.filter(this.isOpen).reduce((odds, { selection }) => odds * Number(selection.rate.decimal), 1);
  }

  /** The bonus has to cover the stake. */
  checkBonus(total: number): void {
    this.bonus.totalStake = total;
    this.bonus.checkNonMultiplierBonusStake();
  }

  protected getStored(): BetslipStorageData[Key] {
    return this.storage.getValue<BetslipStorageData[Key]>(BETSLIP, this.key);
  }

  /** The other values of the type stay as they are. */
  protected store(values: NonNullable<BetslipStorageData[Key]>): void {
    this.storage.setValue(BETSLIP, this.key, { ...this.getStored(), ...values });
  }
}
