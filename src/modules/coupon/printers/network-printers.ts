/** What the maker's script for network printers puts on the page; most pages are without it. */
interface NetworkPrinterScript {
  readonly ePOSDevice: new () => NetworkPrinterConnection;
}

export interface NetworkPrinterConnection {
  readonly DEVICE_TYPE_PRINTER: string;
  /** Reports "OK", or what went wrong. */
  connect(host: string, port: number, onResult: (result: string) => void): void;
  createDevice(id: string, type: string, options: object, onCreated: (device: NetworkPrinter | null) => void): void;
}

/** It collects what it is given until `send`. */
export interface NetworkPrinter {
  readonly ALIGN_CENTER: string;
  addTextAlign(align: string): void;
  addImage(context: CanvasRenderingContext2D, x: number, y: number, width: number, height: number): void;
  addText(text: string): void;
  send(): void;
}

declare global {
  interface Window {
    epson?: NetworkPrinterScript;
  }
}

/** Nothing where a page has no way to such printers. */
export function networkPrinters(): NetworkPrinterScript['ePOSDevice'] | undefined {
  return window.epson?.ePOSDevice;
}
