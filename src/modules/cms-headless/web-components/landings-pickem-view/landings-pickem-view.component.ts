/*
 * Hosts a custom element whose script is added by a directive in the same template. Language,
 * login state and user details go in as attributes, and the element's doOpenLogin event comes back
 * to lead the visitor to the login.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { HeadExternalJsInjectorDirective } from '@modules/shared/widgets/head-external-js-injector.directive';
import { UserQueries } from '@modules/shared/user/user-queries';

/** The pick'em game, whose provider draws it. */
@Component({
  selector: 'landings-pickem-view',
  imports: [HeadExternalJsInjectorDirective],
  template: `
    <cms-pickem
      [attr.lang]="lang"
      [attr.status]="isLoggedIn() ? 'logged' : 'not_logged'"
      [attr.login]="userInfo()?.login"
      [attr.userId]="userInfo()?.id"
      [attr.session]="userInfo()?.session"
      (doOpenLogin)="doOpenLogin()"
    />
    <ng-container headExternalJsInjector [scriptSrc]="webComponentJs" />
  `,
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingsPickemViewComponent {
  private readonly navigation = inject(NavigationService);
  private readonly user = inject(UserQueries);
  private readonly edition = inject(EnvironmentHelper);

  /**
   * The edition has to be injected above, since this field and the next read from it at once.
   */
  protected readonly webComponentJs = this.edition.environment.landingsPickemWebComponentJS;
  protected readonly lang = this.edition.config.locale;
  /**
   * Undefined until the first value comes; Angular then leaves the login, userId and session
   * attributes off the element.
   */
  protected readonly userInfo = toSignal(this.user.getUserInfoData());
  /**
   * Before a value has come it is undefined, which the template reports as "not_logged".
   */
  protected readonly isLoggedIn = toSignal(this.user.isLoggedIn);

  constructor() {
    injectWholeWidth();
  }

  /**
   * The outcome of the navigation is dropped on purpose: nothing here waits for it.
   */
  protected doOpenLogin(): void {
    void this.navigation.navigateToLogin();
  }
}
