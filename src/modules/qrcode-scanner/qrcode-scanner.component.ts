import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { SCANNER_TEXTS, textOf } from '@modules/qrcode-type-recognition/scan-error';
import { TextKeyboardComponent } from '@modules/virtual-keyboard/texts/text-keyboard.component';
import { VirtualKeyboardFieldDirective } from '@modules/virtual-keyboard/texts/virtual-keyboard-field.directive';
import { CodeCameraComponent } from './code-camera.component';
import { readTypedCode } from './read-typed-code';
import { ScannerFieldDirective } from './scanner-field.directive';

/** Takes codes from the camera, from a hand scanner and from whoever types them. What they are for, others know. */
@Component({
  selector: 'qrcode-scanner',
  imports: [CodeCameraComponent, ScannerFieldDirective, TextKeyboardComponent, VirtualKeyboardFieldDirective],
  templateUrl: './qrcode-scanner.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrcodeScannerComponent {
  readonly code = output<string>();
  /** The camera goes on after the first QR code. Otherwise it reads one each time that the scanner is opened. */
  readonly readsOn = input(false);

  private readonly recognition = inject(QrcodeTypeRecognitionService);
  /** Kiosks have no keys. */
  protected readonly isMachine = inject(EnvironmentHelper).config.app === 'terminal';
  protected readonly error = computed(() => textOf(this.recognition.error, SCANNER_TEXTS));

  /** A hand scanner types faster than anybody, and ends with Enter: the text is read from the field as it stands. */
  protected onTextFormSubmit(event: Event, field: HTMLInputElement): void {
    event.preventDefault();
    this.code.emit(readTypedCode(field.value));
    // The next code takes the place of this one.
    field.select();
  }
}
