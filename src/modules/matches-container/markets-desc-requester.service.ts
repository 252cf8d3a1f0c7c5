import { Injectable } from '@angular/core';
import { MarketGroupWithNameApi2 } from '@modules/shared/models/market-group-with-name-api2';
import { MarketWithNamesApi2 } from '@modules/shared/models/market-with-names-api2';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { SelectionNameApi2 } from '@modules/shared/models/selection-name-api2';
import { NEVER, Observable } from 'rxjs';

/** Looks up the names of markets, their groups and selections. The maps grow in place. */
@Injectable({ providedIn: 'root' })
export class MarketsDescRequester {
  readonly marketsGroupsDescById$: Observable<ReadonlyMap<number | undefined, MarketGroupWithNameApi2>> = NEVER;
  readonly marketsDescById$: Observable<ReadonlyMap<string, MarketWithNamesApi2>> = NEVER;
  readonly selectionsDescById$: Observable<ReadonlyMap<string, SelectionNameApi2>> = NEVER;

  /** One value, as soon as it is there. */
  getSelectionName(_selection: Pick<SelectionApi2, 'id' | 'marketId'>): Observable<string> {
    return NEVER;
  }
}
