import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectIsEsport } from '@store/router.selector';
import { map, Observable, shareReplay, Subject } from 'rxjs';
import { pluck } from '../../helpers/pure-utils';
import { CmsService } from '../cms/cms.service';

/** What the editors say about e-sport. */
export interface EsportsData {
  readonly tournaments?: readonly { readonly eventId: number | string }[];
  /** The disciplines of the offer that count as e-sport. */
  readonly esports?: readonly { readonly sportId: number }[];
}

/** What the whole app knows about the e-sport section. */
@Injectable({ providedIn: 'root' })
export class EsportService {
  /** Whether the current page was reached from the e-sport section: links then keep `fromEsport` in the address. */
  readonly isFromEsport$ = inject(ActivatedRoute).queryParamMap.pipe(map((query) => query.has('fromEsport')));
  readonly isSubPageEsport$ = inject(Store).select(selectIsEsport);
  readonly esportsReadyData$: Observable<EsportsData> = inject(CmsService).getEsports().pipe(shareReplay(1));
  /** By how many pages the list of streams is to move; back when it is negative. */
  readonly onStreamsListArrowDirectionSubject$ = new Subject<number>();

  /** Ends without a value when the editors say nothing, and with the error of a failed request. */
  getDisciplinesIds(): Observable<readonly number[]> {
    return this.esportsReadyData$.pipe(map(({ esports }) => pluck(esports, 'sportId')));
  }
}
