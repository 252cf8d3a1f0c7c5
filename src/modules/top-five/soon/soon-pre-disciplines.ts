import { inject, Injectable } from '@angular/core';
import { keepTrying } from '@modules/core/api-repository/keep-trying';
import { SportsGroupsRepository } from '@modules/core/api-repository/sports-groups-repository.service';
import { Loader } from '@modules/core/loading/loader';
import { mapFilter, mapSlice } from '@modules/shared/helpers/stream-operators';
import { SportsGroupWithCountApi2 } from '@modules/shared/models/sports-group-with-count-api2';
import { filter, Observable, skip } from 'rxjs';

const DISCIPLINES_LIMIT = 10;

/** The sports that the soon list offers, whether or not one of their matches starts soon. */
@Injectable()
export class SoonPreDisciplines {
  /** The list asks for its matches again: after the background, or because the user wants it to. */
  private readonly asksAgain$ = inject(Loader).failed$.pipe(
    skip(1),
    filter((hasFailed) => !hasFailed),
  );

  readonly disciplines$: Observable<readonly SportsGroupWithCountApi2[]> = inject(SportsGroupsRepository)
    .getSportsGroupsByParentId()
    .pipe(
      keepTrying(this.asksAgain$),
      mapFilter(({ count }) => !!count?.prematch),
      mapSlice(DISCIPLINES_LIMIT),
    );
}
