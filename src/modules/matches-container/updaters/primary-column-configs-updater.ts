/*
 * Picks from the column configs of all disciplines those whose discipline has a visible match in
 * the list. The ids of these disciplines are compared deeply, so a change within a match doesn't
 * cause a new selection. The configs' source is wrapped to be tried again, with the offer's
 * refresh as its signal.
 */
import { inject, Injectable } from '@angular/core';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { OfferRefreshService } from '@modules/core/api-repository/offer-refresh.service';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { distinctDeep } from '@modules/shared/helpers/stream-operators';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { combineLatest, map, Observable, shareReplay } from 'rxjs';
import { MatchesUpdater } from './matches-updater';
import { mapVisible } from './updaters-pure-utils';

/** The primary columns of the disciplines that a list shows. Without them it shows no odds. */
@Injectable()
export class PrimaryColumnConfigsUpdater {
  private readonly disciplinesIds$ = inject(MatchesUpdater).matches$.pipe(
    mapVisible(),
    map((matches) => [...new Set(matches.map(({ discipline }) => discipline.id))]),
    distinctDeep(),
  );

  /**
   * The ids set the order: [4, 1] gives the configs of 4 before those of 1. An id without configs
   * adds nothing.
   */
  readonly primaryColumnConfigs$: Observable<readonly PrimaryColumn[]> = combineLatest([
    inject(SportsGroupsRepository).primaryColumnConfigsForAllDisciplines$.pipe(
      keepTrying(inject(OfferRefreshService).refresh$),
    ),
    this.disciplinesIds$,
  ]).pipe(
    map(([configs, ids]) => ids.flatMap((id) => configs.filter(({ sportsGroupId }) => sportsGroupId === id))),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
}
