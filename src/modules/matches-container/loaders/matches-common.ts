import { Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { EMPTY, Observable, Subject } from 'rxjs';
import { MatchesContainerConfig } from '../engine/matches-container-config';

/** What the loaders of one list share. */
@Injectable()
export class MatchesCommon {
  /** Each match that the list takes up. */
  readonly newMatch$ = new Subject<MatchApi2>();
  /** Each match of the list that has become a live one. */
  readonly matchBegan$ = new Subject<MatchApi2>();
  /** The id of each match that ended and has left the list. */
  readonly matchLeft$ = new Subject<string>();
  liveConferenceFullPackage$: Observable<FullPackageApi2> = EMPTY;
  prematchesViewFullPackage$: Observable<FullPackageApi2> = EMPTY;

  private readonly restart$ = new Subject<void>();
  private config: MatchesContainerConfig = {};

  setConfig(config: MatchesContainerConfig): void {
    this.config = config;
  }

  /** Empty before the first choice. */
  getConfig(): MatchesContainerConfig {
    return this.config;
  }

  restart(): void {
    this.restart$.next();
  }

  onRestart(): Observable<void> {
    return this.restart$.asObservable();
  }
}
