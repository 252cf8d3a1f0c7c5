/*
 * Offers the same stream as the updater it can be provided for, but gives one empty array to a
 * subscriber and completes, without any request.
 */
import { Injectable } from '@angular/core';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { Observable, of } from 'rxjs';
import { PrimaryColumnConfigsUpdater } from './primary-column-configs-updater';

/** For screens whose markets don't stand in columns. */
@Injectable()
export class EmptyPrimaryColumnConfigsUpdater implements Pick<PrimaryColumnConfigsUpdater, 'primaryColumnConfigs$'> {
  readonly primaryColumnConfigs$: Observable<readonly PrimaryColumn[]> = of([]);
}
