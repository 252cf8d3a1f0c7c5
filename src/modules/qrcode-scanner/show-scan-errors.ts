import { DestroyRef, inject, Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { SCAN_DIALOG_TEXTS, ScanError, SCANNER_TEXTS } from '@modules/qrcode-type-recognition/scan-error';
import type { ModalComponent } from '@modules/shared/modal/modal.component';

/** Says in the frame of a dialog what is wrong with a code; unless told otherwise, what the scanner inside has no words for. */
export function showScanErrors(
  frame: Signal<ModalComponent>,
  findText: (error?: ScanError) => string = findTextBesideScanner,
): void {
  const recognition = inject(QrcodeTypeRecognitionService);
  // The last one is about a code that somebody has scanned before.
  recognition.error = undefined;
  inject(DestroyRef).onDestroy(() => recognition.forgetScan());
  recognition
    .getErrorChange()
    .pipe(takeUntilDestroyed())
    .subscribe(() => (frame().errorMessage = findText(recognition.error)));
}

function findTextBesideScanner({ name }: ScanError = { name: '' }): string {
  return name in SCANNER_TEXTS ? '' : (SCAN_DIALOG_TEXTS[name] ?? '');
}
