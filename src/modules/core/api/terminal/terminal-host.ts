/** A text of the terminal's, as the operator checks it against the public key that the terminal is mapped with. */
export interface SignedId {
  readonly signature: string;
  readonly signed_data: string;
}

/** One note that the acceptor has taken. Its `signed_data` holds an `AcceptorTransaction`. */
export interface AcceptorStatusEntry {
  readonly signed_data: string;
  /** For the operator alone. */
  readonly signature: string;
}

export interface AcceptorTransaction {
  readonly transaction_id?: string;
  /** The operator has booked it. Only what says false here is sent. */
  readonly server_confirmed?: boolean;
  readonly deposit_value: number | string;
}

export interface AcceptorHardware {
  readonly deposit_supported: boolean;
}

export interface AcceptorHardwareStatus {
  /** The cash box has been taken out. */
  readonly stacker_removed: boolean;
}

export interface PrinterInfo {
  readonly graphics: { readonly connected: boolean };
  readonly fiscal: { readonly connected: boolean };
}

/**
 * What a retail terminal's host puts on the window; elsewhere it is absent. Look each function up when you need it: it
 * may come and go.
 */
export interface TerminalHost {
  /** The terminal's name. */
  TerminalSerialNumber?: () => string;
  /** Signs the token that the operator has sent. */
  TerminalSignedId?: (token: unknown) => SignedId | Promise<SignedId>;
  TerminalVersion?: () => string;
  /** The terminal's own store, which outlives the browser's. */
  TerminalSave?: (key: string, value: string) => true;
  TerminalLoad?: (key: string) => unknown;
  TerminalSaveChipCardStatus?: (status: unknown) => void;

  /** The width of a receipt in pixels. */
  TerminalPrinterWidth?: () => number;
  /** Prints a receipt, given as the data URL of a PNG picture. A failure is thrown as a text. */
  TerminalPrint?: (image: string) => void;
  TerminalPrinterInfo?: () => PrinterInfo;
  /** Opens the cash drawer. */
  TerminalFiscalDrawerOpen?: () => void;

  TerminalGetMoneyDepositHardware?: () => AcceptorHardware;
  /** Every note that the host still reports, booked or not. */
  TerminalGetMoneyDepositStatus?: () => readonly AcceptorStatusEntry[];
  TerminalEnableMoneyDeposit?: () => unknown;
  TerminalPauseMoneyDeposit?: () => unknown;
  /** A note that is still moving settles within two seconds. */
  TerminalDisableMoneyDeposit?: () => unknown;
  /** From now on the transaction is reported as booked. It may be confirmed more than once. */
  TerminalServerConfirmedMoneyTransaction?: (transactionId: string) => unknown;
  /** In PEM form. */
  TerminalGetMoneyDepositPublicKey?: () => string;

  /** Opens a page on the second screen. */
  TerminalAuxScreenUrl?: (url: string) => void;
  /** Hands a text to the other screen. */
  TerminalSendMessage?: (source: number, text: string) => void;
}

declare global {
  interface Window extends TerminalHost {
    // The app puts these there, and the host calls them.
    onTerminalMoneyDepositStatus?: (status: readonly AcceptorStatusEntry[]) => void;
    onTerminalMoneyDepositHardwareStatus?: (event: AcceptorHardwareStatus) => void;
    onTerminalMessage?: (source: number, text: string) => void;
  }
}
