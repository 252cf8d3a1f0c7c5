import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RateFormat } from '@modules/shared/models/rate-format';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { BehaviorSubject, combineLatest, Subscription, takeWhile } from 'rxjs';
import { SettingsService } from '../settings/settings.service';
import { defaultRateFormat } from './default-rate-format';

/** In which form odds are written. */
@Injectable({ providedIn: 'root' })
export class RateService {
  private readonly storage = inject(LocalStorageService);
  private readonly settings = inject(SettingsService);
  private readonly user = inject(UserQueries);
  private readonly traits = inject(EnvironmentHelper).config.traits;
  private readonly destroyRef = inject(DestroyRef);
  private defaultFormat = new Subscription();

  readonly type = new BehaviorSubject<RateFormat>('decimal');
  /** While true, a placed bet is not confirmed in a dialog. */
  blockModal = false;

  constructor() {
    this.getRateFormat();
  }

  setBlockModal(blockModal: boolean): void {
    this.blockModal = blockModal;
  }

  /** The user's own choice: all odds follow at once, and the device keeps it. */
  saveRateFormat(format: RateFormat): void {
    this.type.next(format);
    this.storage.setValue(LocalStorageNamespace.BETSLIP_SETTINGS, 'rateFormatState', format);
  }

  /** The user has seen the format of now and left it so. Another page's choice stays. */
  keepRateFormat(): void {
    const { BETSLIP_SETTINGS } = LocalStorageNamespace;
    if (this.storage.getLocalStorage(BETSLIP_SETTINGS)['rateFormatState'] === undefined) {
      this.saveRateFormat(this.type.value);
    }
  }

  /** Somebody else uses the device now, who hasn't chosen yet. */
  forgetRateFormat(): void {
    this.storage.deleteValue(LocalStorageNamespace.BETSLIP_SETTINGS, 'rateFormatState');
    this.getRateFormat();
  }

  getCachedRateFormat(): RateFormat | undefined {
    this.storage.initialize(LocalStorageNamespace.BETSLIP_SETTINGS);
    return this.storage.getValue(LocalStorageNamespace.BETSLIP_SETTINGS, 'rateFormatState');
  }

  /** Takes the user's own choice. Until there is one, the operator's settings and the user's country decide. */
  getRateFormat(): void {
    this.defaultFormat.unsubscribe();
    const choice = this.getCachedRateFormat();
    if (choice) {
      this.type.next(choice);
      return;
    }
    this.defaultFormat = combineLatest([this.settings.getSettings(), this.user.getUserCountryIP()])
      .pipe(
        takeWhile(() => !this.getCachedRateFormat()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(([{ oddsFormat }, country]) => this.type.next(defaultRateFormat(this.traits, country, oddsFormat)));
  }
}
