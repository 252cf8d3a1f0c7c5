/*
 * Frames the bulk scanner in a dialog with an on-screen keyboard and routes scan errors into that
 * dialog. The list and the payout are left to the inner component.
 */
import { ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { BULK_SCAN_TEXTS, textOf } from '@modules/qrcode-type-recognition/scan-error';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { TextKeyboardComponent } from '@modules/virtual-keyboard/texts/text-keyboard.component';
import { QrcodeScannerMultiComponent } from './qrcode-scanner-multi.component';
import { showScanErrors } from './show-scan-errors';

/** Pays the bets of several coupons in one run. */
@Component({
  selector: 'qrcode-scanner-multi-view',
  imports: [ModalComponent, QrcodeScannerMultiComponent, TextKeyboardComponent],
  template: `
    <app-modal cssClasses="modal-qrcode-scanner modal-qrcode-scanner-multi">
      <ng-container modal-title>Escanear Vários</ng-container>
      <qrcode-scanner-multi modal-content-type="standard" />
      <text-keyboard modal-content-type="standard" />
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrcodeScannerMultiViewComponent {
  private readonly frame = viewChild.required(ModalComponent);

  constructor() {
    // The query is handed over unread: the modal does not exist yet during construction, and
    // reading a required view child then would throw. The second argument words the errors with
    // the texts for bulk scans.
    showScanErrors(this.frame, (error) => textOf(error, BULK_SCAN_TEXTS));
  }
}
