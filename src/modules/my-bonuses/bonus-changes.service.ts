import { inject, Injectable } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE } from '@modules/shared/forms/read-refusal';
import { RefusalNotice } from '@modules/shared/snackbar/refusal-notice';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Observable, Subject } from 'rxjs';

/** What users change of their bonuses: one request at a time, after which every list asks anew. */
@Injectable({ providedIn: 'root' })
export class BonusChangesService {
  private readonly authorization = inject(AuthorizationService);
  private readonly notice = inject(RefusalNotice);
  private readonly sending = new FormSending();
  private readonly noFields = new FormGroup({});
  private readonly changes$ = new Subject<void>();

  /** The user's bonuses have changed, or may have: the server didn't say. */
  readonly changed$ = this.changes$.asObservable();
  readonly isSending = this.sending.isSending;

  /** Goes on when the page is left. */
  send(request: () => Observable<unknown>): void {
    this.sending.send(this.noFields, request).subscribe({
      next: () => this.tellChange(),
      error: (error: unknown) => {
        if (isRefusal(error)) {
          this.notice.show(error, NOT_DONE);
        } else {
          this.notice.show(error, 'Não sabemos se a mudança foi feita. Veja na lista antes de tentar de novo.');
          this.tellChange();
        }
      },
    });
  }

  private tellChange(): void {
    this.changes$.next();
    this.authorization.intervalBalanceRequest();
  }
}
