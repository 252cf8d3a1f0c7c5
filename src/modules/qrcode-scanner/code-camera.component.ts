import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { QrScannerCameraService } from '@modules/shared/device/qr-scanner-camera.service';
import { BarcodeType } from '@modules/shared/enums/barcode-type.enum';
import { take } from 'rxjs';
import { loadQrReader } from './load-qr-reader';
import { readCodes } from './read-codes';
import { withoutRepeats } from './without-repeats';

/**
 * The picture of the rear camera. Each time that it is opened it reads one QR code, or any number of bar codes. Without a
 * camera nothing shows.
 */
@Component({
  selector: 'code-camera',
  template: `<video #video autoplay playsinline [muted]="true" aria-label="câmera"></video>`,
  styleUrl: './code-camera.component.scss',
  host: { '[class.is-hidden]': '!showCameraPreview()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeCameraComponent {
  readonly code = output<string>();
  /** For screens that want several, or that nobody can open anew: it reads any number of QR codes, too. */
  readonly readsOn = input(false);

  private readonly camera = inject(QrScannerCameraService);
  private readonly recognition = inject(QrcodeTypeRecognitionService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  private readonly hasBarCodes = inject(EnvironmentHelper).environment.terminal.barcodeType === BarcodeType.Barcode;
  protected readonly showCameraPreview = signal(false);

  constructor() {
    afterNextRender(() => void this.start());
  }

  private async start(): Promise<void> {
    const video = this.video().nativeElement;
    try {
      // Who refuses it there is refused by the page's own request as well.
      await this.camera.askForCamera().catch(() => undefined);
      const stream = await this.camera.getRearCamera();
      const stop = (): void => stream.getTracks().forEach((track) => track.stop());
      // The user may have allowed it after the dialog had gone.
      if (this.destroyRef.destroyed) {
        stop();
        return;
      }
      this.destroyRef.onDestroy(() => {
        stop();
        video.srcObject = null;
      });
      video.srcObject = stream;
      this.showCameraPreview.set(true);
      const codes$ = this.hasBarCodes
        ? readCodes(video, async () => (await import('./bar-code-reader')).barCodeReader)
        : readCodes(video, loadQrReader);
      const limit = this.hasBarCodes || this.readsOn() ? withoutRepeats() : take<string>(1);
      codes$.pipe(limit, takeUntilDestroyed(this.destroyRef)).subscribe({
        next: (code) => this.code.emit(code),
        error: (error: unknown) => console.warn('The camera reads no codes:', error),
      });
    } catch (error) {
      console.warn('There is no camera to read codes with:', error);
      if (error instanceof DOMException && error.name === 'NotAllowedError' && !this.destroyRef.destroyed) {
        this.recognition.announceError(error.name);
      }
    }
  }
}
