import { inject, Injectable } from '@angular/core';
import '@modules/core/api/terminal/terminal-host';
import { PrinterMobileDeviceService } from '../printer-mobile-device.service';
import { EpsonPrinterService } from './epson-printer.service';
import { PrinterSettingsService } from './printer-settings.service';
import { TerminalPrinterType } from './terminal-printer-type.enum';

/** Hands pictures to the printer that this device has, or to the one that was chosen for it. */
@Injectable({ providedIn: 'root' })
export class CouponPrinterService {
  private readonly settings = inject(PrinterSettingsService);
  private readonly epson = inject(EpsonPrinterService);
  private readonly mobileDevice = inject(PrinterMobileDeviceService);

  /** Without one, there is no use in drawing anything. */
  get isAvailable(): boolean {
    return !!window.TerminalPrint || this.epson.printerExists || this.mobileDevice.isAvailable;
  }

  /** Returns before the paper is out. Throws what the machine's printer says. */
  print(picture: HTMLCanvasElement): void {
    if (this.mobileDevice.isAvailable) {
      this.mobileDevice.print(picture.toDataURL());
    } else if (this.usesNetwork) {
      this.epson.print(picture);
    } else {
      window.TerminalPrint!(picture.toDataURL());
    }
  }

  /** One stands in for the other. */
  private get usesNetwork(): boolean {
    const isChosen = this.settings.selectedTerminalPrinterType$.value === TerminalPrinterType.network;
    return isChosen ? this.settings.isNetworkPrinterAvailable$.value : !window.TerminalPrint;
  }
}
