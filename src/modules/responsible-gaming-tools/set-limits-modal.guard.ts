import { inject, Injectable } from '@angular/core';
import { VisitGuard } from '@modules/shared/services/guards/visit.guard';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Stands before the page that explains the limits: no dialog about them is to cover it. */
@Injectable({ providedIn: 'root' })
export class SetLimitsModalGuard extends VisitGuard {
  private readonly dialog = inject(AuthorizationService).setLimitsModalManagement;

  protected suspend(): void {
    this.dialog.suspend();
  }

  protected unsuspend(): void {
    this.dialog.unsuspend();
  }
}
