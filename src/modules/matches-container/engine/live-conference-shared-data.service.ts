import { Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { ReplaySubject } from 'rxjs';

/** The live conference's package that was loaded last, for other lists of the same matches. */
@Injectable({ providedIn: 'root' })
export class LiveConferenceSharedDataService {
  readonly data$ = new ReplaySubject<FullPackageApi2>(1);
}
