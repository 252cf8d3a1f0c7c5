import { ChangeDetectionStrategy, Component, inject, OnInit } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { catchError, EMPTY } from 'rxjs';
import { AuthorizationService } from '../services/authorization.service';

/** Signs the user out as soon as its route opens, and closes the route. */
@Component({
  selector: 'logout',
  template: '<button type="button" class="text-link" (click)="logOut()">Logout</button>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutoLogoutComponent implements OnInit {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly config = inject(EnvironmentHelper).config;

  ngOnInit(): void {
    this.logOut();
    void this.navigation.navigateToClosedModal();
  }

  /** Goes on when the route has closed. If the server refuses, the user stays signed in, on the same page. */
  protected logOut(): void {
    this.authorization
      .logOut()
      .pipe(catchError(() => EMPTY))
      .subscribe(() => this.navigateToHome());
  }

  private navigateToHome(): void {
    if (this.config.app !== 'authorization-bar') {
      void this.navigation.navigateToHome();
    }
  }
}
