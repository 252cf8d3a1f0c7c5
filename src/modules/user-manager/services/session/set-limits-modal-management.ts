import { Router } from '@angular/router';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';

/** Opens the dialog in which players set their limits, unless they are at it already. */
export class SetLimitsModalManagement {
  private isSuspended = false;

  constructor(
    private readonly router: Router,
    private readonly modalOutlet: ModalOutletService,
  ) {}

  suspend(): void {
    this.isSuspended = true;
  }

  unsuspend(): void {
    this.isSuspended = false;
  }

  open(): Promise<boolean> {
    return this.modalOutlet.replace('responsible-gaming-set-limits');
  }

  async openIfNotSuspended(): Promise<boolean> {
    return !!this.router.url && !this.isSuspended && this.open();
  }
}
