import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ModalExtras, ModalOutletService } from './modal-outlet.service';

/** Takes the pages and dialogs that the app shows on its own initiative. */
@Injectable({ providedIn: 'root' })
export class RedirectionQueueService {
  private readonly router = inject(Router);
  private readonly modalOutlet = inject(ModalOutletService);

  addToQueue(path: string, outlet: 'modal' | '' = '', params: object = {}, extras: ModalExtras = {}): void {
    if (outlet === 'modal') {
      void this.modalOutlet.replace([path, params], extras, extras);
    } else {
      void this.router.navigateByUrl(path, extras);
    }
  }
}
