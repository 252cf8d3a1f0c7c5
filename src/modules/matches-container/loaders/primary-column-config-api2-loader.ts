import { Injectable } from '@angular/core';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { NEVER, Observable } from 'rxjs';

/** Loads the primary columns of the disciplines that a list shows. */
@Injectable()
export class PrimaryColumnConfigApi2Loader {
  /** Waits for the first restart. */
  loadPrimaryColumns(): void {
    // Follows.
  }

  getPrimaryColumnsConfig(): Observable<readonly PrimaryColumn[]> {
    return NEVER;
  }
}
