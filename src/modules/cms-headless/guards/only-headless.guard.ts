import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BaseHeadlessGuard } from './base-headless.guard';

/** For pages that the headless content service alone has. */
@Injectable({ providedIn: 'root' })
export class OnlyHeadlessGuard extends BaseHeadlessGuard {
  protected readonly _canActivate = inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
