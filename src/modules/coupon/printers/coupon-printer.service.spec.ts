/*
 * Tests which printer gets a coupon, the device's own or the one in the network, and what happens
 * when the address changes. A fake connection replaces the network printer's library and leaves
 * its answers open, so a test decides when and in which order they come. Each printout leaves a
 * mark in papers: the host for the network, "own" for the device.
 */
import { TestBed } from '@angular/core/testing';
import { provideEdition } from '@testing/provide-edition';
import { provideUser } from '@testing/test-user';
import { CouponPrinterService } from './coupon-printer.service';
import { PrinterSettingsService } from './printer-settings.service';
import { TerminalPrinterType } from './terminal-printer-type.enum';

const { local, network } = TerminalPrinterType;

describe('the printer of a device', () => {
  const papers: string[] = [];
  /** Answers the connections in the order in which they were asked for. */
  let connections: { readonly address: string; readonly answer: (result: string) => void }[] = [];

  class Connection {
    readonly DEVICE_TYPE_PRINTER = 'printer';
    private host = '';

    connect(host: string, port: number, answer: (result: string) => void): void {
      this.host = host;
      connections.push({ address: `${host}:${port}`, answer });
    }

    createDevice(_id: string, _type: string, _options: object, onCreated: (device: never) => void): void {
      // The device is handed over at once, within the answer. After an "OK" a test can therefore
      // print on the next line without waiting.
      const nothing = () => undefined;
      const send = () => papers.push(this.host);
      onCreated({ ALIGN_CENTER: '', addTextAlign: nothing, addText: nothing, addImage: nothing, send } as never);
    }
  }

  function start(hasOwnPrinter: boolean) {
    // The presence of this function is what tells the service that the device has a printer of its
    // own.
    window.TerminalPrint = hasOwnPrinter ? () => papers.push('own') : undefined;
    TestBed.configureTestingModule({
      providers: [provideUser(), provideEdition({ environment: { terminal: { printerDefaultIp: 'loja' } } })],
    });
    return { printer: TestBed.inject(CouponPrinterService), settings: TestBed.inject(PrinterSettingsService) };
  }

  // Just enough of a canvas for both ways: the network printer takes the context, the device's own
  // takes the data URL.
  const picture = { getContext: () => ({}), toDataURL: () => '' } as unknown as HTMLCanvasElement;

  beforeEach(() => {
    // Has to be there before the services are created, since the first connection is opened during
    // their construction.
    window.epson = { ePOSDevice: Connection };
    connections = [];
    papers.length = 0;
  });
  afterEach(() => {
    delete window.epson;
    delete window.TerminalPrint;
    // A saved address would otherwise be used by the next test in place of the default one.
    localStorage.clear();
  });

  // The values are the chosen type, whether the device has its own printer, the answer to the
  // connection and the expected mark. The second and the last row show one printer standing in for
  // the other, in either direction.
  it.each<[string, TerminalPrinterType, boolean, string, string]>([
    ['its own', local, true, 'OK', 'own'],
    ["the network's, where it has none of its own", local, false, 'OK', 'loja'],
    ["the network's, where that was chosen", network, true, 'OK', 'loja'],
    ["its own, while the network's doesn't answer", network, true, 'ERROR_TIMEOUT', 'own'],
  ])('is %s', (_, type, hasOwnPrinter, result, expected) => {
    const { printer, settings } = start(hasOwnPrinter);
    settings.selectTerminalPrinterType(type);
    connections[0]!.answer(result);
    printer.print(picture);
    expect(papers).toEqual([expected]);
  });

  it('is found again at its new address, also by the next start', () => {
    const { printer, settings } = start(false);
    expect(printer.isAvailable).toBe(false);
    settings.savePrinterIpToLocalStorage('10.0.0.7');
    // Both connections are still open. The newer one answers first, and the late "OK" of the
    // former must not take its place.
    const [former, latest] = connections;
    latest!.answer('OK');
    former!.answer('OK');
    printer.print(picture);
    expect(papers).toEqual(['10.0.0.7']);

    TestBed.resetTestingModule();
    start(false);
    // The list isn't emptied between the two starts, so it holds the default address, the saved
    // one and the saved one again after the restart.
    expect(connections.map(({ address }) => address)).toEqual(['loja:8008', '10.0.0.7:8008', '10.0.0.7:8008']);
  });
});
