/*
 * Shows the scanner in a modal dialog and hands each code it emits to the recognition service,
 * which decides what follows. Errors come back through that same service: showScanErrors watches
 * it and writes the text into the dialog's frame, so this component keeps no state of its own.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { BarcodeTypeLabelComponent } from '@modules/shared/assets-src/barcode-type-label.component';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { QrcodeScannerComponent } from './qrcode-scanner.component';
import { showScanErrors } from './show-scan-errors';

/** Opens whatever a code stands for. */
@Component({
  selector: 'qrcode-scanner-view',
  imports: [BarcodeTypeLabelComponent, ModalComponent, QrcodeScannerComponent],
  template: `
    <app-modal cssClasses="modal-qrcode-scanner">
      <ng-container modal-title>Escanear <barcode-type-label /></ng-container>
      <qrcode-scanner modal-content-type="standard" (code)="recognition.checkQrcodeType($event)" />
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrcodeScannerViewComponent {
  protected readonly recognition = inject(QrcodeTypeRecognitionService);
  private readonly frame = viewChild.required(ModalComponent);

  constructor() {
    // Must be called while the component is being constructed, because it uses inject and
    // takeUntilDestroyed. The frame goes in as a signal, unread: the view query has no result yet
    // at this point.
    showScanErrors(this.frame);
  }
}
