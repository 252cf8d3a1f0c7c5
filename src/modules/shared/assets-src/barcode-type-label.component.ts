/*
 * Shows a fixed label for the barcode type set in the environment's terminal settings.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BarcodeType } from '../enums/barcode-type.enum';

const LABELS: Readonly<Record<string, string>> = {
  [BarcodeType.Qr]: 'QR',
  [BarcodeType.Barcode]: 'CÓDIGO DE BARRAS',
};

/** Names the kind of code that the shop's terminal works with. */
@Component({
  selector: 'barcode-type-label',
  template: '{{ label }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BarcodeTypeLabelComponent {
  /**
   * Looked up once, when the component is created. A type without an entry gives an empty label.
   */
  protected readonly label = LABELS[inject(EnvironmentHelper).environment.terminal.barcodeType] ?? '';
}
