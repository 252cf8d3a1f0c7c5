declare global {
  /** What a retail terminal's host puts on the window; elsewhere it is absent. */
  interface Window {
    TerminalSerialNumber?: () => string;
    /** The width of a receipt in pixels. */
    TerminalPrinterWidth?: () => number;
    /** Opens the cash drawer. */
    TerminalFiscalDrawerOpen?: () => void;
  }
}

export {};
