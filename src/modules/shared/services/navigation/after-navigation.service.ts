import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { AGE_NOTICE, setNoticeSeen } from '@modules/user-manager/services/session-notices';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { auditTime, filter } from 'rxjs';
import { mayAskForAge } from './age-verification';
import { NavigationZvkService } from './navigation-zvk.service';

/** Of navigations that follow each other as fast as this only the last one counts. */
const REST_AFTER_NAVIGATION = 100;
/** Old addresses of the registration, which the web-components bundle has taken over. */
const REGISTRATION_DIALOGS = ['register-two-steps', 'register-five-steps', 'register-short'];

/** Lets the questions to the user come up again on another page, and leads old registration links to the new dialog. */
@Injectable({ providedIn: 'root' })
export class AfterNavigationService {
  private readonly authorization = inject(AuthorizationService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private previousUrl?: string;

  constructor() {
    inject(Store)
      .select(selectSubPage)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.authorization.enableGdprModalOnSamePage());
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        auditTime(REST_AFTER_NAVIGATION),
        takeUntilDestroyed(),
      )
      .subscribe(({ urlAfterRedirects }) => this.follow(decodeURI(urlAfterRedirects)));
  }

  private follow(url: string): void {
    if (mayAskForAge(url, this.previousUrl)) {
      setNoticeSeen(AGE_NOTICE, false);
      this.authorization.showAgeVerificationModal();
    }
    if (REGISTRATION_DIALOGS.some((dialog) => url.includes(dialog))) {
      void this.zvkNavigation.navigateToZVKRegister();
    }
    this.previousUrl = url;
  }
}
