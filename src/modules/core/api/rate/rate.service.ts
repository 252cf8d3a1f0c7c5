import { inject, Injectable } from '@angular/core';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject } from 'rxjs';

export type RateFormat = 'decimal' | 'fractional' | 'american';

/** In which form odds are written. Whoever changes it pushes the new form into `type`. */
@Injectable({ providedIn: 'root' })
export class RateService {
  private readonly storage = inject(LocalStorageService);

  readonly type = new BehaviorSubject<RateFormat>(this.getCachedRateFormat() ?? 'decimal');
  /** While true, a placed bet is not confirmed in a dialog. */
  blockModal = false;

  setBlockModal(blockModal: boolean): void {
    this.blockModal = blockModal;
  }

  getCachedRateFormat(): RateFormat | undefined {
    this.storage.initialize(LocalStorageNamespace.BETSLIP_SETTINGS);
    return this.storage.getValue(LocalStorageNamespace.BETSLIP_SETTINGS, 'rateFormatState');
  }
}
