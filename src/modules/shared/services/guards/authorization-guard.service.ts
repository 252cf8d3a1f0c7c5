import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, CanActivateChild, Params, RouterStateSnapshot } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { UserQueries } from '@modules/shared/user/user-queries';
import { combineLatest, EMPTY, filter, ignoreElements, map, merge, Observable, of, switchMap, tap, timer } from 'rxjs';
import { GetInfoStatus } from '../../models/user-info';
import { FailedNavigationService } from '../navigation/failed-navigation.service';
import { NavigationService } from '../navigation/navigation.service';
import { EsportService } from '../page/esport.service';

/** The sections that let everybody in: they ask for a sign-in by themselves. */
const URL_AUTH_EXCEPTIONS = ['payments'];

/** For so long after a session check without an answer, who the user is may still come from elsewhere. */
const PATIENCE = 2000;

/** Lets signed-in users in who are no terminals; anybody else is asked to sign in. */
@Injectable({ providedIn: 'root' })
export class AuthorizationGuardService implements CanActivate, CanActivateChild {
  protected readonly user = inject(UserQueries);
  private readonly navigationService = inject(NavigationService);
  private readonly failedNavigation = inject(FailedNavigationService);
  private readonly esportService = inject(EsportService);
  /** That somebody is signed in may be known before it is known who; the page waits for it where terminals sign in. */
  protected readonly needsUserType: boolean = inject(EnvironmentHelper).config.app === 'terminal';
  private isFromEsport = false;

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<boolean> {
    const subPage: string | undefined = route.data['subPage'];
    if (subPage && URL_AUTH_EXCEPTIONS.includes(subPage)) {
      return of(true);
    }
    const { isLoggedIn, infoResponseSubject$, isLogging$ } = this.user;
    const decision$ = combineLatest([
      this.esportService.isFromEsport$,
      isLoggedIn,
      infoResponseSubject$,
      isLogging$,
    ]).pipe(
      filter(([, , , isLogging]) => !isLogging),
      filter(([, signedIn, info]) =>
        signedIn && this.needsUserType ? info?.status === GetInfoStatus.logged : signedIn !== undefined,
      ),
      map(([isFromEsport, signedIn]) => {
        this.isFromEsport = isFromEsport;
        return this.checkIfAllowed(signedIn === true, state.url, subPage);
      }),
    );
    return merge(decision$, this.tellWhenNobodyAnswers(state.url));
  }

  canActivateChild(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<boolean> {
    return this.canActivate(route, state);
  }

  /** Else the user would wait at an empty page, without a word. */
  private tellWhenNobodyAnswers(address: string): Observable<never> {
    const { sessionChecked$, isLogging$ } = this.user;
    return combineLatest([sessionChecked$, isLogging$]).pipe(
      switchMap(([isChecked, isLogging]) => (isChecked && !isLogging ? timer(PATIENCE) : EMPTY)),
      tap(() => this.failedNavigation.tellNoConnection(address)),
      ignoreElements(),
    );
  }

  /** Decides, and sends a refused user somewhere else. */
  protected checkIfAllowed(signedIn: boolean, address: string, subPage?: string): boolean {
    const isTerminal = this.user.isUserTypeTerminal();
    if (signedIn && !isTerminal) {
      return true;
    }
    if (signedIn && subPage === 'my-bets') {
      void this.navigationService.navigateToHomePage();
    } else {
      this.openLoginModal(address);
    }
    return false;
  }

  protected openLoginModal(address: string): void {
    if (this.navigationService.checkIfShowLoginModal()) {
      const queryParams: Params = { redirect: address, ...(this.isFromEsport && { fromEsport: 'true' }) };
      void this.navigationService.navigateToLogin({ queryParams });
    } else {
      void this.navigationService.navigateToHomePage();
    }
  }
}
