/*
 * Keeps currency, minimum stake and tax figures in step with the settings service, and turns
 * amounts into field text and back. On start it listens to two streams: a settings change reloads
 * all of these values, while taxReady$ reloads the tax figures alone. A subclass with its own
 * ngOnInit or ngOnDestroy has to call super, or the values stay as they began and onDestroy$
 * doesn't fire.
 */
import { DestroyRef, Directive, inject, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { Subject } from 'rxjs';
import { UserInputSource } from '../../enums/user-input-source.enum';
import { BetTypeKey, StakeField, StoredStake } from '../../models/betslip-storage-data';
import { UserService } from '../../services/user.service';
import { undecorateCurrency } from './betslip-amounts';
import { BetslipBaseClass } from './betslip-base-class';

/** What the betslip's screens know of money: currency, tax, lowest stake, and how amounts stand in their fields. */
@Directive()
export abstract class BetslipBaseComponent extends BetslipBaseClass implements OnInit, OnDestroy {
  protected readonly betslipSettings = inject(BetslipSettingsService);
  protected readonly user = inject(UserService);
  protected readonly destroyRef = inject(DestroyRef);

  currency = '';
  minimumStake = 0;
  taxPercentage: number | null = null;
  taxRatio: number | null = null;
  protected readonly onDestroy$ = new Subject<void>();

  ngOnInit(): void {
    this.setData();
    // The DestroyRef is handed over because ngOnInit runs outside an injection context, where
    // takeUntilDestroyed throws without one.
    this.betslipSettings.taxReady$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.setTax());
  }

  ngOnDestroy(): void {
    this.onDestroy$.next();
    this.onDestroy$.complete();
  }

  /** "12.30", or "12.30 BRL". */
  decorateCurrency(value: StoredStake, withCurrency = false): string {
    const amount = this.roundStake(parseFloat(String(value))).toFixed(2);
    return withCurrency ? `${amount} ${this.currency}` : amount;
  }

  /** The amount alone, with two decimals. */
  undecorateCurrency(value: StoredStake): string {
    return undecorateCurrency(value, this.currency);
  }

  /** Remembers what the user has typed last, so that the other stakes follow it. */
  registerUserInputInLocalStorage(
    type: BetTypeKey,
    field: StakeField,
    value: StoredStake = 0,
    source = UserInputSource.user,
  ): void {
    // The field format comes first: with BRL as the currency, 5 and "5.00 BRL" are both stored as
    // the text "5.00".
    this.user.registerUserInputInLocalStorage(type, field, this.undecorateCurrency(value), source);
  }

  private setData(): void {
    this.betslipSettings.settingsChanged.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.setTax();
      // A setting that is null or undefined leaves the former value in place; a minimum stake of 0
      // does replace it.
      this.currency = this.betslipSettings.getCurrency() ?? this.currency;
      this.minimumStake = this.betslipSettings.getMinimumStake() ?? this.minimumStake;
    });
  }

  private setTax(): void {
    this.taxPercentage = this.betslipSettings.getTaxPercentage();
    this.taxRatio = this.betslipSettings.getTaxRatio();
  }
}
