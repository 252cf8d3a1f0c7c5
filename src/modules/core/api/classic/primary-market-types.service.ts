import { inject, Injectable } from '@angular/core';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { map, Observable, take } from 'rxjs';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { SportsGroupsService } from './sports-groups.service';

/** The columns in which first-generation match lists show a market. */
@Injectable({ providedIn: 'root' })
export class PrimaryMarketTypesService {
  private readonly sportsGroups = inject(SportsGroupsService);

  /** Waits for a tree that has the type. */
  getPrimaryMarketType(primaryColumnId: number): Observable<PrimaryMarketType> {
    return this.sportsGroups.getTreeData().pipe(
      map((tree) =>
        tree.flatMap(({ primaryMarketTypes }) => primaryMarketTypes ?? []).find(({ id }) => id === primaryColumnId),
      ),
      filterDefined(),
      take(1),
      map((type) => new PrimaryMarketType(type)),
    );
  }
}
