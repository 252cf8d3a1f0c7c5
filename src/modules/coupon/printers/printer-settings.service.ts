import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject } from 'rxjs';
import { TerminalPrinterType } from './terminal-printer-type.enum';

const { PRINTER } = LocalStorageNamespace;

/** The printer that was chosen for this device, which keeps the choice. */
@Injectable({ providedIn: 'root' })
export class PrinterSettingsService {
  private readonly storage = inject(LocalStorageService);

  /** The one that stands in every shop. */
  readonly builtInPrinter = inject(EnvironmentHelper).environment.terminal.printerDefaultIp;
  /** Of the network printer: a host name or an IP address. */
  printerIp = this.builtInPrinter;
  /** Empty until somebody has asked for the address. */
  readonly printerIp$ = new BehaviorSubject('');
  readonly selectedTerminalPrinterType$ = new BehaviorSubject(TerminalPrinterType.local);
  readonly isNetworkPrinterAvailable$ = new BehaviorSubject(false);

  constructor() {
    this.storage.initialize(PRINTER);
    this.printerIp = this.storage.getValue<string>(PRINTER, 'ip') || this.printerIp;
    const type = this.storage.getValue<TerminalPrinterType>(PRINTER, 'type');
    this.selectedTerminalPrinterType$.next(type || TerminalPrinterType.local);
  }

  savePrinterIpToLocalStorage(address: string): void {
    this.printerIp = address;
    this.storage.setValue(PRINTER, 'ip', address);
    this.printerIp$.next(address);
  }

  getPrinterIp(): void {
    this.printerIp$.next(this.printerIp);
  }

  selectTerminalPrinterType(type: TerminalPrinterType): void {
    this.selectedTerminalPrinterType$.next(type);
    this.storage.setValue(PRINTER, 'type', type);
  }
}
