import { inject, Injectable, signal, WritableSignal } from '@angular/core';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { MarketSelectOption } from './market-select-option';

const { MARKET_SELECTIONS } = LocalStorageNamespace;

/** What the dialog offers. */
export interface MarketSelectModalParams {
  /** Under which the choice is kept. */
  readonly marketSelectId: string;
  readonly options: readonly MarketSelectOption[];
  /** Takes the primary column of one of them. */
  readonly choose: (primaryColumn: number) => void;
}

/** Which market each list shows. The device keeps it for all lists with the same columns. */
@Injectable({ providedIn: 'root' })
export class MarketSelectService {
  private readonly storage = inject(LocalStorageService);
  private readonly stores = new Map<string, WritableSignal<number>>();

  /** Those of the dialog that is open, or was open last. */
  readonly currentParams = signal<MarketSelectModalParams | undefined>(undefined);

  /** The chosen primary column, for all who ask with the same key. NaN without a choice. */
  getSubjectStore(marketSelectId: string): WritableSignal<number> {
    let store = this.stores.get(marketSelectId);
    if (!store) {
      store = signal(Number(this.storage.getValue(MARKET_SELECTIONS, marketSelectId) ?? NaN));
      this.stores.set(marketSelectId, store);
    }
    return store;
  }

  choose(marketSelectId: string, primaryColumn: number): void {
    this.getSubjectStore(marketSelectId).set(primaryColumn);
    this.storage.setValue(MARKET_SELECTIONS, marketSelectId, String(primaryColumn));
  }
}
