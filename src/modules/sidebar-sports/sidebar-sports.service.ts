import { inject, Injectable } from '@angular/core';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { BehaviorSubject, EMPTY, Observable, Subject } from 'rxjs';
import { SidebarSportsPackage } from './sidebar-sports-package';
import { SingleViewTypeService } from './single-view-type.service';

/** The first-generation live tree. */
@Injectable({ providedIn: 'root' })
export class SidebarSportsService {
  readonly packagesChanged = new BehaviorSubject<readonly SidebarSportsPackage[]>([]);
  /** The match that the user has picked for the multi view. */
  readonly addMatchToMulti$ = new BehaviorSubject<Match | null>(null);

  private readonly viewType = inject(SingleViewTypeService);
  private readonly unselectAll$ = new Subject<void>();

  get singleViewType(): SingleViewType {
    return this.viewType.singleViewType;
  }

  set singleViewType(type: SingleViewType) {
    this.viewType.singleViewType = type;
  }

  initializeLiveMatchesDataRetrieval(): void {
    // Still to come.
  }

  getSportsGroup(_limit = 0): Observable<readonly SportsGroup[]> {
    return EMPTY;
  }

  unselectAllCheckboxes(): void {
    this.unselectAll$.next();
  }

  shouldUnselectAllCheckboxes(): Observable<void> {
    return this.unselectAll$;
  }
}
