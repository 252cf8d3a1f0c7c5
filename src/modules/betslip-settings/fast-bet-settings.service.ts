/*
 * Keeps the stakes for quick bets and publishes them as one record. The record is rebuilt from
 * storage and the suggested stake whenever the operator's settings load or the currency changes,
 * and replaced directly when the user saves. A stake typed for a single bet is held apart, in
 * memory only, and never enters the record.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject, merge, Observable } from 'rxjs';
import { BetslipSettingsService } from './betslip-settings.service';
import { FastBetMode } from './fast-bet-mode.enum';

const { BETSLIP_SETTINGS } = LocalStorageNamespace;

export interface FastBetSettings {
  readonly mode: FastBetMode;
  readonly instantStake: number;
  readonly fastStake: number;
}

/** The stake with which quick bets begin: the user's own, which the device keeps, or else the suggested one. */
@Injectable({ providedIn: 'root' })
export class FastBetSettingsService {
  private readonly storage = inject(LocalStorageService);
  private readonly settings = inject(BetslipSettingsService);

  /**
   * Replays the latest record, so late subscribers get it at once.
   */
  private readonly settings$ = new BehaviorSubject<FastBetSettings | null>(null);
  /** What was typed for a quick bet last. */
  private inputStake?: number;

  constructor() {
    // The suggested stake depends on the currency, which may change with the user.
    merge(this.settings.getSettingsLoaded(), this.settings.currency$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.readSettings());
  }

  /** Null until the operator's settings are known. */
  getSettings(): Observable<FastBetSettings | null> {
    return this.settings$.asObservable();
  }

  /**
   * Writes to storage first, so that a later `readSettings` finds the same values that are
   * published here.
   */
  saveFastBetSettings(mode: FastBetMode, instantStake: number, fastStake: number): void {
    this.storage.setValue(BETSLIP_SETTINGS, 'fastBetMode', mode);
    this.storage.setValue(BETSLIP_SETTINGS, 'fastBetInstantStake', instantStake);
    this.storage.setValue(BETSLIP_SETTINGS, 'fastBetFastStake', fastStake);
    // The stake typed earlier would otherwise outlive the newly saved ones.
    this.inputStake = undefined;
    this.settings$.next({ mode, instantStake, fastStake });
  }

  saveFastBetInputStake(stake: number): void {
    this.inputStake = stake;
  }

  getSavedFastBetInputStake(): number | undefined {
    return this.inputStake;
  }

  private readSettings(): void {
    // `currency$` replays its value on subscription, possibly before the settings are there; the
    // record then stays null instead of offering a stake of 0.
    if (this.settings.settings) {
      const suggested = this.settings.getSuggestedBetAmount();
      // With `||` a stored 0 counts as no stake: with 0 and 30 stored and 10 suggested, the record
      // holds 10 and 30. Suggestions aren't written to storage, so they keep following the
      // currency.
      this.settings$.next({
        mode: this.stored<FastBetMode>('fastBetMode') || FastBetMode.standard,
        instantStake: this.stored<number>('fastBetInstantStake') || suggested,
        fastStake: this.stored<number>('fastBetFastStake') || suggested,
      });
    }
  }

  /**
   * The type is the caller's claim; the stored value isn't checked against it.
   */
  private stored<T>(key: string): T | undefined {
    return this.storage.getValue<T>(BETSLIP_SETTINGS, key);
  }
}
