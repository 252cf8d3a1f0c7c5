import { inject, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { SCAN_DIALOG_TEXTS, SCANNER_TEXTS } from '@modules/qrcode-type-recognition/scan-error';
import type { ModalComponent } from '@modules/shared/modal/modal.component';

/** Says in the frame of a dialog what the scanner inside has no words for. */
export function showScanErrors(frame: Signal<ModalComponent>): void {
  const recognition = inject(QrcodeTypeRecognitionService);
  recognition
    .getErrorChange()
    .pipe(takeUntilDestroyed())
    .subscribe(() => {
      const name = recognition.error?.name ?? '';
      frame().errorMessage = name in SCANNER_TEXTS ? '' : (SCAN_DIALOG_TEXTS[name] ?? '');
    });
}
