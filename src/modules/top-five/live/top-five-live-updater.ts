/*
 * Supplies the live package to the shared loading logic, taking it from an application-wide
 * service that may have requested it before this list was created.
 */
import { inject, Injectable } from '@angular/core';
import { FullPackageApi2 } from '@modules/core/api-providers/full-package-api2';
import { Observable } from 'rxjs';
import { FixedListUpdater } from '../fixed-list-updater';
import { TopLivePackage } from './top-live-package.service';

@Injectable()
export class TopFiveLiveUpdater extends FixedListUpdater {
  private readonly topLivePackage = inject(TopLivePackage);

  protected override requestPackage(): Observable<FullPackageApi2> {
    return this.topLivePackage.get();
  }
}
