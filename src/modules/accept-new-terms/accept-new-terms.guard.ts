import { inject, Injectable } from '@angular/core';
import { VisitGuard } from '@modules/shared/services/guards/visit.guard';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Keeps the question about the new terms away while the user is on a page that has to stay in reach. */
@Injectable({ providedIn: 'root' })
export class AcceptNewTermsGuard extends VisitGuard {
  private readonly authorization = inject(AuthorizationService);

  protected suspend(): void {
    this.authorization.disableNewTermsModal();
  }

  protected unsuspend(): void {
    this.authorization.enableNewTermsModal();
  }
}
