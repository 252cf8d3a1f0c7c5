import { inject, Injectable } from '@angular/core';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { mapFilter, mapSlice } from '@modules/shared/helpers/stream-operators';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { Observable, retry } from 'rxjs';

const DISCIPLINES_LIMIT = 10;

/** In milliseconds. */
const RETRY_DELAY = 2000;

/** The sports that the soon list offers, whether or not one of their matches starts soon. */
@Injectable()
export class SoonPreDisciplines {
  readonly disciplines$: Observable<readonly SportsGroupWithCountApi2[]> = inject(SportsGroupsRepository)
    .getSportsGroupsByParentId()
    .pipe(
      retry({ delay: RETRY_DELAY }),
      mapFilter(({ count }) => !!count?.prematch),
      mapSlice(DISCIPLINES_LIMIT),
    );
}
