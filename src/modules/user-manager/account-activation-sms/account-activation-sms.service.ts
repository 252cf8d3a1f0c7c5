import { inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { Observable, shareReplay } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class AccountActivationSmsService {
  private readonly accounts = inject(HttpUserManagerService);
  private readonly url = userApiUrls().accountActivationSms;

  /** The code as typed. Whether it is one is left to the server. The request goes on when its dialog is closed. */
  activateAccount(code: string): Observable<unknown> {
    return this.accounts.post(this.url, this.accounts.createUrlEncoding({ code })).pipe(shareReplay(1));
  }
}
