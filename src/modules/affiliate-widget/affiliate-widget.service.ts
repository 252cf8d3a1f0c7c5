import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { defer, filter, map, Observable, Subject, switchMap } from 'rxjs';

/** Links the account to a partner programme, by the id that it has there. */
@Injectable({ providedIn: 'root' })
export class AffiliateWidgetService {
  private readonly authorization = inject(AuthorizationService);
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = userApiUrls().affiliateId;
  private readonly affiliateClientId$ = new Subject<string>();

  /** Whether the account has an id, with each answer about the user. */
  getAffiliateActiveStateFromUserInfo(): Observable<boolean> {
    return this.authorization.getUserInfoData().pipe(
      filter((info) => info !== null),
      map(({ affiliate_id: id }) => {
        this.affiliateClientId$.next(id ? `${id}` : '');
        return !!id;
      }),
    );
  }

  /** The ids from now on, as long as somebody listens to the state; an empty text for none. */
  getAffiliateClientId(): Observable<string> {
    return this.affiliateClientId$.asObservable();
  }

  activateAffiliate(affiliateId: string): Observable<void> {
    return this.change(() =>
      this.accounts.post(this.url, this.accounts.createUrlEncoding({ affiliate_id: affiliateId })),
    );
  }

  disactivateAffiliate(): Observable<void> {
    return this.change(() => this.accounts.delete(this.url));
  }

  /** Only self-service terminals join a programme. */
  isUserLoggedIn(): Observable<boolean> {
    return this.authorization.isLoggedIn.pipe(
      map((isLoggedIn) => isLoggedIn === true && this.authorization.isUserTypeTerminal()),
    );
  }

  /** Ends once the answer about the user tells of the change. */
  private change(request: () => Observable<unknown>): Observable<void> {
    return defer(request).pipe(
      switchMap(() => this.authorization.getInfo(true)),
      map(() => undefined),
    );
  }
}
