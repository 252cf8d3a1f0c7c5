import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { map, Observable } from 'rxjs';
import { FixedListUpdater } from '../fixed-list-updater';

@Injectable()
export class SoonPreUpdater extends FixedListUpdater {
  private readonly repository = inject(MatchesRepository);

  /** A match that has begun since the offer put the package together no longer belongs to it. */
  protected override requestPackage(): Observable<FullPackageApi2> {
    return this.repository
      .getSoonPre()
      .pipe(map((soon) => ({ ...soon, matches: soon.matches.filter(({ state }) => !state.isLive) })));
  }
}
