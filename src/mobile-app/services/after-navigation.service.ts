import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { mayAskForAge } from '@modules/shared/services/navigation/age-verification';
import { NavigationZvkService } from '@modules/shared/services/navigation/navigation-zvk.service';
import { REGISTRATION_DIALOGS } from '@modules/shared/services/navigation/registration-dialogs';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { AGE_NOTICE, setNoticeSeen } from '@modules/user-manager/services/session/session-notices';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { auditTime } from 'rxjs';

/** Of navigations that follow each other as fast as this only the last one counts. */
const REST_AFTER_NAVIGATION = 100;

/** Lets the questions to the user come up again on another page, and leads old registration links to the new dialog. */
@Injectable({ providedIn: 'root' })
export class AfterNavigationService {
  private readonly authorization = inject(AuthorizationService);
  private readonly zvkNavigation = inject(NavigationZvkService);
  private readonly router = inject(Router);
  private previousUrl?: string;

  constructor() {
    inject(Store)
      .select(selectSubPage)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.authorization.enableGdprModalOnSamePage());
    this.router.events
      .pipe(filterNavigationEnd, auditTime(REST_AFTER_NAVIGATION), takeUntilDestroyed())
      .subscribe(({ urlAfterRedirects }) => this.follow(urlAfterRedirects));
  }

  private follow(address: string): void {
    const url = decodeURI(address);
    if (mayAskForAge(url, this.previousUrl)) {
      setNoticeSeen(AGE_NOTICE, false);
      this.authorization.showAgeVerificationModal();
    }
    const dialog = this.router.parseUrl(address).root.children['modal']?.segments[0]?.path;
    if (dialog && REGISTRATION_DIALOGS.includes(dialog)) {
      void this.zvkNavigation.navigateToZVKRegister();
    }
    this.previousUrl = url;
  }
}
