import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { FailedNavigationService } from '@modules/shared/services/navigation/failed-navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Stands in place of a first page that finds no connection, and opens it on request, or as soon as the device has one. */
@Component({
  selector: 'unreachable-page',
  imports: [LoadFailedComponent],
  template: `
    @if (address()) {
      <load-failed text="Problema de conexão" (retry)="tryAgain()" />
    }
  `,
  host: { '(window:online)': 'tryAgain()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnreachablePageComponent {
  private readonly failedNavigation = inject(FailedNavigationService);
  private readonly authorization = inject(AuthorizationService);
  protected readonly address = this.failedNavigation.unreachablePage;

  protected tryAgain(): void {
    if (this.address()) {
      // An account page waits for it.
      this.authorization.refreshSession();
      this.failedNavigation.tryAgain();
    }
  }
}
