import { inject, Injectable } from '@angular/core';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { DisciplinesByLeague } from './disciplines-by-league';
import { filter, map, mergeMap, Observable, OperatorFunction, startWith, switchMap } from 'rxjs';
import { SportsGroupsRepository } from '../api-repository/sports-groups-repository.service';
import { getAlternativeLabel } from './alternative-label';

type Groups = readonly SportsGroupWithCountApi2[];

/** Finds the icons of sports groups: those of leagues come from their disciplines, some groups share a known one. */
@Injectable({ providedIn: 'root' })
export class SportsGroupsHelper {
  private readonly repository = inject(SportsGroupsRepository);

  /** An empty record first, then one for each list as its answer comes: a later list may be answered earlier. */
  getDisciplinesForPromotedLeagues(): OperatorFunction<Groups, DisciplinesByLeague> {
    return (leagues$) =>
      leagues$.pipe(
        mergeMap((leagues) => this.findDisciplines(leagues)),
        startWith({}),
      );
  }

  /** The label of a group is the name of its icon. */
  updateAlternativeSportsGroupsLabels(): OperatorFunction<Groups | null | undefined, Groups> {
    return (lists$) =>
      lists$.pipe(
        filter((groups) => !!groups),
        map((groups) => groups.map(withAlternativeLabel)),
      );
  }

  findDisciplines(leagues: Groups): Observable<DisciplinesByLeague> {
    return this.findParents(leagues).pipe(
      switchMap((regions) =>
        this.findParents([...regions.values()]).pipe(
          map((disciplines) =>
            Object.fromEntries(
              leagues.map(({ id, parentId }) => [id, disciplines.get(regions.get(parentId)?.parentId ?? null)]),
            ),
          ),
        ),
      ),
    );
  }

  private findParents(groups: Groups): Observable<Map<number | null, SportsGroupWithCountApi2>> {
    const ids = groups.map(({ parentId }) => parentId).filter((id) => id !== null);
    return this.repository
      .getSportsGroupsByIds([...new Set(ids)])
      .pipe(map((parents) => new Map(parents.map((parent) => [parent.id, parent]))));
  }
}

function withAlternativeLabel(group: SportsGroupWithCountApi2): SportsGroupWithCountApi2 {
  const label = getAlternativeLabel(group.label);
  return label === group.label
    ? group
    : new SportsGroupWithCountApi2(group.id, group.name, group.count, group.parentId, group.order, label);
}
