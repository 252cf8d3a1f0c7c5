import { Injectable } from '@angular/core';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';

/** Where both screens of a machine share their cookies, the second one knows the customer, too. Nobody could close a dialog there. */
@Injectable()
export class NoDialogsService extends ModalOutletService {
  override open(): Promise<boolean> {
    return Promise.resolve(false);
  }
}
