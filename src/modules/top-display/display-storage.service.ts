import { Injectable } from '@angular/core';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService, StoredValues } from '@modules/shared/services/storage/local-storage.service';

const BETSLIPS: readonly LocalStorageNamespace[] = [LocalStorageNamespace.BETSLIP, LocalStorageNamespace.BETSLIP_MULTI];

/** Where both screens of a machine share the device's entries, the picks there are the customer's: hands off. */
@Injectable()
export class DisplayStorageService extends LocalStorageService {
  override getLocalStorage(namespace: LocalStorageNamespace): StoredValues {
    return BETSLIPS.includes(namespace) ? {} : super.getLocalStorage(namespace);
  }

  protected override persist(namespace: LocalStorageNamespace): void {
    if (!BETSLIPS.includes(namespace)) {
      super.persist(namespace);
    }
  }
}
