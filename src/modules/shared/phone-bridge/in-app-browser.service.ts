import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  /** The phone has taken a downloaded package for installation. */
  readonly beforeInstallation$ = new Subject<void>();
}
