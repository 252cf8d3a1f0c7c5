import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, ParamMap } from '@angular/router';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { queryOfPage } from '@modules/shared/services/navigation/query-of-page';
import { combineLatest, distinctUntilChanged, map, MonoTypeOperatorFunction } from 'rxjs';
import { MatchesGroups2 } from '../selectors/match-groups';
import { LiveConferenceQueryParams } from './live-conference-query-params.enum';

/** Narrows the live matches to the sport and the region that the address names. */
@Injectable()
export class LiveConferenceFilterer {
  private readonly device = inject(MobileGuardService);
  private readonly query$ = queryOfPage();

  readonly disciplineId$ = combineLatest([this.query$, inject(ActivatedRoute).paramMap]).pipe(
    map(([query, params]) => this.getDisciplineId(query, params)),
    distinctUntilChanged(),
  );
  /** The region that the strips mark. */
  readonly regionLabel$ = this.query$.pipe(
    map((query) => query.get(LiveConferenceQueryParams.region)),
    distinctUntilChanged(),
  );

  filterDisciplinesByQueryParams(): MonoTypeOperatorFunction<MatchesGroups2> {
    return (disciplines$) =>
      combineLatest([disciplines$, this.disciplineId$, this.query$]).pipe(
        map(([disciplines, disciplineId, query]) => {
          const region = this.getRegionLabel(query);
          return disciplines
            .filter(([league]) => !disciplineId || league?.[0]?.discipline.id === disciplineId)
            .map((leagues) => (region ? leagues.filter(([match]) => match?.region.label === region) : leagues))
            .filter((leagues) => leagues.length > 0);
        }),
      );
  }

  /** An empty one in the query stands for all sports, whatever the path says. */
  getDisciplineId(query: ParamMap, params: ParamMap): number | undefined {
    const name = LiveConferenceQueryParams.discipline;
    return Number(query.has(name) ? query.get(name) : params.get('id')) || undefined;
  }

  /** On larger screens a region narrows the strip of sports alone. */
  getRegionLabel(query: ParamMap): string | undefined {
    return (this.device.isMobile && query.get(LiveConferenceQueryParams.region)) || undefined;
  }
}
