import { afterNextRender, ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MoneyDepositService } from '@modules/cash-acceptor/money-deposit.service';
import { QrcodeTypeRecognitionService } from '@modules/qrcode-type-recognition/qrcode-type-recognition.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { QrcodeScannerComponent } from './qrcode-scanner.component';
import { showScanErrors } from './show-scan-errors';

/** Covers a kiosk that can take no more money, until a cashier has freed it with a code and its PIN. */
@Component({
  selector: 'block-terminal',
  imports: [ModalComponent, QrcodeScannerComponent],
  template: `
    <app-modal cssClasses="modal-block-terminal" [isClosable]="false">
      <ng-container modal-title>Escanear</ng-container>
      <p class="sb-error-modal exceeded-limit-error" modal-content-type="standard">
        Limite excedido. Por favor, peça assistência a um membro da equipe.
      </p>
      <qrcode-scanner modal-content-type="standard" [readsOn]="true" (code)="recognition.checkQrcodeType($event)" />
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockTerminalComponent {
  protected readonly recognition = inject(QrcodeTypeRecognitionService);
  private readonly frame = viewChild.required(ModalComponent);

  constructor() {
    showScanErrors(this.frame);
    const isBlocked =
      inject(EnvironmentHelper).config.app === 'terminal' && inject(MoneyDepositService).checkIfTerminalBlocked();
    if (!isBlocked) {
      // The address still says so, after a reload or on another device. Nobody could close it there.
      const navigation = inject(NavigationService);
      afterNextRender(() => void navigation.navigateToClosedModal());
    }
  }
}
