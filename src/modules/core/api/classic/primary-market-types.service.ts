import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filterDefined } from '@modules/shared/helpers/stream-operators';
import { PrimaryMarketType } from '@modules/shared/models/primary-market-type';
import { map, Observable, take } from 'rxjs';
import { SportsGroupsService } from './sports-groups.service';

/** The columns in which first-generation match lists show a market. */
@Injectable({ providedIn: 'root' })
export class PrimaryMarketTypesService {
  private readonly types$: Observable<ReadonlyMap<number, PrimaryMarketType>> = inject(SportsGroupsService)
    .getTreeData()
    .pipe(
      map((tree) => tree.flatMap(({ primaryMarketTypes }) => primaryMarketTypes ?? [])),
      map((types) => new Map(types.map((type) => [type.id, new PrimaryMarketType(type)]))),
    );

  /** All of them by their ids; none until the tree has come. */
  readonly types = toSignal(this.types$, { initialValue: new Map<number, PrimaryMarketType>() });

  /** Waits for a tree that has the type. */
  getPrimaryMarketType(primaryColumnId: number): Observable<PrimaryMarketType> {
    return this.types$.pipe(
      map((types) => types.get(primaryColumnId)),
      filterDefined(),
      take(1),
    );
  }
}
