import { Injectable, inject } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { ModalOutletService } from '../services/navigation/modal-outlet.service';
import { NavigationService } from '../services/navigation/navigation.service';
import { CommonModalData } from './common-modal-data';

/** Asks the user to confirm a step, or reports an error, from anywhere. */
@Injectable({ providedIn: 'root' })
export class CommonModalService {
  private readonly modalOutlet = inject(ModalOutletService);
  private readonly navigation = inject(NavigationService);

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
      await this.navigation.navigateToHomePage();
    }
    await this.modalOutlet.open(dialog, { queryParamsHandling: 'preserve', preserveFragment: true });
    this.invokeModal.next(data);
  }
}
