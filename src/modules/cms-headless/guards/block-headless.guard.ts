import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BaseHeadlessGuard } from './base-headless.guard';

/** For pages that the content files alone have. */
@Injectable({ providedIn: 'root' })
export class BlockHeadlessGuard extends BaseHeadlessGuard {
  protected readonly _canActivate = !inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled;
}
