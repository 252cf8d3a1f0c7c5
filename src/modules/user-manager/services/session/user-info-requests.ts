import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { cachedHttpResponse } from '@modules/shared/helpers/cached-http-response';
import { UserInfo } from '@modules/shared/models/user-info';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import { defer, Observable, retry } from 'rxjs';

/** Callers share an answer for so long. */
const SHARED_TIME = 3000;

export interface UserInfoRequest {
  readonly answer$: Observable<UserInfo>;
  /** Whether it also asks for what promotions want to know. */
  readonly withSliderData: boolean;
  /** Whether somebody waits who has asked last. */
  loadingBar?: boolean;
  /** What the device held when the question was sent: the answer tells of no later sign-in. */
  signInMark?: string;
}

/** Keeps the question about the user, so that callers share it. */
@Injectable({ providedIn: 'root' })
export class UserInfoRequests {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = userApiUrls().infoUrl;
  private readonly signInMark = inject(SignInMark);
  private kept?: UserInfoRequest;

  take(isForced: boolean, needsSliderData: boolean, loadingBar: boolean): UserInfoRequest {
    if (!this.kept || isForced || (needsSliderData && !this.kept.withSliderData)) {
      this.kept = this.create(needsSliderData);
    }
    this.kept.loadingBar = loadingBar;
    return this.kept;
  }

  /** What is still on its way is no answer any more about who is there now, or doesn't tell of a change. */
  forget(): void {
    this.kept = undefined;
  }

  isKept(request: UserInfoRequest): boolean {
    return request === this.kept;
  }

  private create(withSliderData: boolean): UserInfoRequest {
    const params = withSliderData ? { slider_info: 1, with_deposits: 'True' } : undefined;
    const answer$ = defer(() => {
      request.signInMark = this.signInMark.read();
      return this.accounts.get<UserInfo>(this.url, { loadingBar: request.loadingBar, params, cache: 'no-store' });
    }).pipe(retry(1), cachedHttpResponse(SHARED_TIME));
    const request: UserInfoRequest = { withSliderData, answer$ };
    return request;
  }
}
