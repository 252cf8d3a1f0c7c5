import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectIsEsport } from '@store/router.selector';
import { map } from 'rxjs';

/** What the whole app knows about the e-sport section. */
@Injectable({ providedIn: 'root' })
export class EsportService {
  /** Whether the current page was reached from the e-sport section: links then keep `fromEsport` in the address. */
  readonly isFromEsport$ = inject(ActivatedRoute).queryParamMap.pipe(map((query) => query.has('fromEsport')));
  readonly isSubPageEsport$ = inject(Store).select(selectIsEsport);
}
