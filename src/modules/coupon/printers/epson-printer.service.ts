/*
 * Connects to a receipt printer by its address and sends it pictures. An address from the settings
 * leads through connect and createDevice to a printer object; once that is there, printerExists is
 * true and the shared availability flag is raised. Both steps answer through callbacks, so the
 * latest connection is remembered to tell late answers apart.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { filter } from 'rxjs';
import { networkPrinters, NetworkPrinter, NetworkPrinterConnection } from './network-printers';
import { PrinterSettingsService } from './printer-settings.service';

const DEVICE_ID = 'local_printer';
const PORT = 8008;
const SECURE_PORT = 8043;

/** A receipt printer in the shop's network. It is connected for as long as the app runs. */
@Injectable({ providedIn: 'root' })
export class EpsonPrinterService {
  private readonly settings = inject(PrinterSettingsService);

  private readonly port = inject(EnvironmentHelper).environment.epsonDeviceConnectPortHttps ? SECURE_PORT : PORT;
  private connection?: NetworkPrinterConnection;
  private printer?: NetworkPrinter;

  constructor() {
    // Subscribed before getPrinterIp is called, so that an address sent during that call already
    // finds its listener. Empty addresses are skipped.
    this.settings.printerIp$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe((host) => this.connect(host));
    this.settings.getPrinterIp();
  }

  get printerExists(): boolean {
    return !!this.printer;
  }

  print(picture: HTMLCanvasElement): void {
    const { printer } = this;
    // Until a device was created there is nothing to send to: the picture is dropped with a
    // warning and the caller gets no error.
    if (!printer) {
      console.warn('WARNING printer not detected');
      return;
    }
    // The add calls gather commands, and send hands them to the printer together.
    printer.addTextAlign(printer.ALIGN_CENTER);
    printer.addImage(picture.getContext('2d')!, 0, 0, picture.width, picture.height);
    printer.addText('\n');
    printer.send();
  }

  private connect(host: string): void {
    const Connection = networkPrinters();
    // Without the printer library no connection is tried, and printerExists stays false.
    if (!Connection) {
      return;
    }
    const connection = new Connection();
    // Set before connecting, because createDevice compares its own connection with this one when
    // the answer arrives.
    this.connection = connection;
    connection.connect(host, this.port, (result) => {
      if (result === 'OK') {
        this.createDevice(connection);
      }
    });
  }

  private createDevice(connection: NetworkPrinterConnection): void {
    const options = { crypto: window.crypto, buffer: false };
    connection.createDevice(DEVICE_ID, connection.DEVICE_TYPE_PRINTER, options, (printer) => {
      // Another address may have been chosen meanwhile.
      if (printer && this.connection === connection) {
        // Stored before the flag is raised, so whoever reacts to the flag can print at once.
        this.printer = printer;
        this.settings.isNetworkPrinterAvailable$.next(true);
      }
    });
  }
}
