/*
 * Gathers the disciplines of the current matches, asks for their primary columns and publishes the
 * sum of all answers so far. A restart reads the config again and begins a new watch on the
 * matches, while the columns already gathered stay. As restarts aren't replayed,
 * loadPrimaryColumns must be called before the first one.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { symmetricDifference } from '@modules/shared/helpers/pure-utils';
import { filterNotEmpty } from '@modules/shared/helpers/stream-operators';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { BehaviorSubject, distinctUntilChanged, EMPTY, map, NEVER, Observable, switchMap } from 'rxjs';
import { MatchesApi2Loader } from './matches-api2-loader';
import { MatchesCommon } from './matches-common';

/** Loads the primary columns of the disciplines that a list shows. */
@Injectable()
export class PrimaryColumnConfigApi2Loader {
  private readonly common = inject(MatchesCommon);
  private readonly matches = inject(MatchesApi2Loader);
  private readonly repository = inject(SportsGroupsRepository);
  private readonly destroyRef = inject(DestroyRef);

  /** By id; once loaded, they hold for the life of the list. */
  private readonly columns = new Map<number, PrimaryColumn>();
  private readonly primaryColumnsConfig$ = new BehaviorSubject<readonly PrimaryColumn[]>([]);
  /** Whether there has been an answer. */
  readonly isLoaded$ = new BehaviorSubject(false);

  /** Waits for the first restart. */
  loadPrimaryColumns(): void {
    this.common
      .onRestart()
      .pipe(
        switchMap(() => this.request()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((columns) => {
        // Merged by id: a repeated column replaces its older record, and columns of disciplines no
        // longer shown remain.
        columns.forEach((column) => this.columns.set(column.id, column));
        // Published before isLoaded$ turns true, so whoever waits for the flag finds the columns
        // in place. The flag isn't reset by a restart.
        this.primaryColumnsConfig$.next([...this.columns.values()]);
        this.isLoaded$.next(true);
      });
  }

  getPrimaryColumnsConfig(): Observable<readonly PrimaryColumn[]> {
    return this.primaryColumnsConfig$.asObservable();
  }

  private request(): Observable<readonly PrimaryColumn[]> {
    const { disableLoadPrimaryMarkets, disableLoadPrimaryColumns } = this.common.getConfig();
    // Either flag is enough. Nothing is emitted then, so isLoaded$ doesn't turn true through this
    // round.
    if (disableLoadPrimaryMarkets || disableLoadPrimaryColumns) {
      return EMPTY;
    }
    // Matches of disciplines 1, 1, 5 ask for [1, 5]. A later [5, 1] holds the same ids and asks
    // nothing; [1, 5, 9] asks for all three and drops a request still under way. Without the
    // comparison each change in the list would ask again.
    return this.matches.getMatches().pipe(
      map((matches) => [...new Set(matches.map(({ discipline }) => discipline.id))]),
      filterNotEmpty(),
      distinctUntilChanged((a, b) => symmetricDifference(a, b).length === 0),
      switchMap((ids) => this.repository.getPrimaryColumns(ids).pipe(keepTrying(NEVER))),
    );
  }
}
