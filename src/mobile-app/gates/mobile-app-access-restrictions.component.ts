import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { AccessRestrictionMode } from './access-restrictions/access-restriction-mode.enum';
import { AccessRestrictionsService } from './access-restrictions/access-restrictions.service';
import { AppClosedComponent } from './access-restrictions/app-closed.component';
import { CmsBlockingComponent } from './access-restrictions/cms-blocking.component';
import { GeoBlockingComponent } from './access-restrictions/geo-blocking.component';

/** Hardly anybody sees one. */
const noticesCode = new LateCode(() =>
  Promise.all([
    import('./access-restrictions/app-closed.component'),
    import('./access-restrictions/cms-blocking.component'),
    import('./access-restrictions/geo-blocking.component'),
  ]),
);

/**
 * Shows the app, or the notice of the gate that closes it. What stands inside is created all the same: before the gates
 * have decided the app goes on starting, and outside its region it waits. For an app that the operator has closed the
 * host creates nothing.
 */
@Component({
  selector: 'mobile-app-access-restrictions',
  imports: [AppClosedComponent, CmsBlockingComponent, CodeFailedComponent, GeoBlockingComponent],
  template: `
    @if (currentAccessRestrictionMode() === accessRestrictionMode.unblocked) {
      <ng-content />
    } @else if (currentAccessRestrictionMode()) {
      @defer (when noticesCode.load()) {
        @switch (currentAccessRestrictionMode()) {
          @case (accessRestrictionMode.appClosed) {
            <app-closed />
          }
          @case (accessRestrictionMode.cmsBlocking) {
            <cms-blocking />
          }
          @case (accessRestrictionMode.geoBlocking) {
            <geo-blocking />
          }
        }
      } @placeholder {
        <code-failed [code]="noticesCode" text="Problema de conexão" />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileAppAccessRestrictionsComponent {
  protected readonly noticesCode = noticesCode;
  protected readonly accessRestrictionMode = AccessRestrictionMode;
  protected readonly currentAccessRestrictionMode = signal<AccessRestrictionMode | undefined>(undefined);

  /** The operator wants no app, which a change of place doesn't alter. */
  readonly isClosed = computed(() => {
    const mode = this.currentAccessRestrictionMode();
    return mode === AccessRestrictionMode.appClosed || mode === AccessRestrictionMode.cmsBlocking;
  });

  constructor() {
    inject(AccessRestrictionsService)
      .currentAccessRestrictionMode$.pipe(takeUntilDestroyed())
      .subscribe((mode) => this.enter(mode));
  }

  /** A closed app stays closed until every gate is open: no other gate's notice takes the place of its own. */
  private enter(mode: AccessRestrictionMode | undefined): void {
    const isClosed = this.currentAccessRestrictionMode() === AccessRestrictionMode.appClosed;
    if (!isClosed || mode === AccessRestrictionMode.unblocked) {
      this.currentAccessRestrictionMode.set(mode);
    }
  }
}
