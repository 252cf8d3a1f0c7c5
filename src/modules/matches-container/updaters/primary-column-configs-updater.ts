import { inject, Injectable } from '@angular/core';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { combineLatest, map, Observable, retry, shareReplay } from 'rxjs';
import { MatchesUpdater } from './matches-updater';
import { mapVisible } from './updaters-pure-utils';

/** Without the columns a list shows no odds, so they are asked for again soon. */
const RETRY_DELAY = 2000;

/** The primary columns of the disciplines that a list shows. */
@Injectable()
export class PrimaryColumnConfigsUpdater {
  private readonly disciplinesIds$ = inject(MatchesUpdater).matches$.pipe(
    mapVisible(),
    map((matches) => [...new Set(matches.map(({ discipline }) => discipline.id))]),
    distinctDeep(),
  );

  readonly primaryColumnConfigs$: Observable<readonly PrimaryColumn[]> = combineLatest([
    inject(SportsGroupsRepository).primaryColumnConfigsForAllDisciplines$.pipe(retry({ delay: RETRY_DELAY })),
    this.disciplinesIds$,
  ]).pipe(
    map(([configs, ids]) => ids.flatMap((id) => configs.filter(({ sportsGroupId }) => sportsGroupId === id))),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
}
