/** Which printer a shop's device prints on. The device keeps the number. */
export enum TerminalPrinterType {
  /** The machine's own. */
  local = 0,
  network = 1,
}
