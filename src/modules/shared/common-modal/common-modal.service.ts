import { ErrorHandler, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { ModalOutletService } from '../services/navigation/modal-outlet.service';
import { navigationAnswer } from '../services/navigation/navigation-answer';
import { CommonModalData } from './common-modal-data';

/** Asks the user to confirm a step, or reports an error, from anywhere: so it injects nothing that needs the user. */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);

  /** Read by the dialogs. Keeps the latest record for one that the browser's history reopens. */
  readonly invokeModal = new BehaviorSubject<CommonModalData>({});

  confirm(data: CommonModalData): void {
    void this.open('confirmation', data);
  }

  /** With `goHome`, the home page opens first and the dialog over it. */
  error(data: CommonModalData, goHome = false): void {
    void this.open('error', data, goHome);
  }

  private async open(dialog: string, data: CommonModalData, goHome = false): Promise<void> {
    if (goHome) {
      await navigationAnswer(this.router.navigateByUrl('/'), this.errorHandler);
    }
    await this.modalOutlet.open(dialog, { queryParamsHandling: 'preserve', preserveFragment: true });
    this.invokeModal.next(data);
  }
}
