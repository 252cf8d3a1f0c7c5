import { Injectable } from '@angular/core';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { NEVER, Observable } from 'rxjs';

/** The primary columns of the disciplines that a list shows. */
@Injectable()
export class PrimaryColumnConfigsUpdater {
  readonly primaryColumnConfigs$: Observable<readonly PrimaryColumn[]> = NEVER;
}
