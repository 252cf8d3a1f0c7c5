import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { MatchesRepository } from '@modules/core/api-repository/matches-repository.service';
import { Observable } from 'rxjs';
import { FixedListUpdater } from '../fixed-list-updater';

/** Of all sports together. */
const MATCHES_LIMIT = 100;

@Injectable()
export class TopFiveLiveUpdater extends FixedListUpdater {
  private readonly repository = inject(MatchesRepository);

  protected override requestPackage(): Observable<FullPackageApi2> {
    return this.repository.getTopLiveMatchesPackage(MATCHES_LIMIT);
  }
}
