/*
 * Sorts a scanned text into a kind and cuts it down to the code for that kind, all within the
 * constructor. The prefix is read first, because the later steps work on the shortened code. An
 * encrypted sign-in ends the search; otherwise words in the raw text come before the prefix, and
 * the prefix before the length.
 */
import { Environment, environment } from '@environments';
import { QrTypes } from '../enums/qr-types.enum';
import { HashTables } from '../helpers/hash-tables';

type QrPrefix = 'LOGIN' | 'POS' | 'merchant' | '';

/** What may stand before the ":" of a code. */
const PREFIXES: ReadonlyMap<string, QrPrefix> = new Map([
  ['POS', 'POS'],
  ['TICKET', 'POS'],
  ['LOGIN', 'LOGIN'],
  ['merchant', 'merchant'],
]);

/** Stands around the payload of an encrypted sign-in. */
const PAYLOAD_DELIMITER = 'JBLXYMNQAU';

/** A scanned or typed code: its kind, and the text that the handler of that kind takes. Any text has a kind. */
export class ScannedQr {
  code: string;
  prefix: QrPrefix = '';
  type = QrTypes.bet;

  constructor(
    readonly codeRaw: string,
    private readonly settings: Pick<Environment, 'availableQrTypes' | 'terminal'> = environment,
  ) {
    this.code = codeRaw;
    this.readPrefix();
    if (!this.readEncryptedSignIn()) {
      this.type = this.findType();
      // Runs before the fallback below, so a text that becomes a bet only there keeps its mark.
      this.removeBetslipPrefix();
      if (!settings.availableQrTypes.includes(this.type)) {
        this.type = QrTypes.bet;
      }
    }
  }

  /**
   * Exactly one ":" splits the text. An unknown word before it is dropped from the code and leaves
   * the prefix empty: "other:12345678" gives "12345678".
   */
  private readPrefix(): void {
    const [prefix = '', code, ...others] = this.codeRaw.split(':');
    if (code === undefined || others.length > 0) {
      return;
    }
    this.prefix = PREFIXES.get(prefix) ?? '';
    this.code = this.prefix === 'POS' ? decodeTicket(code) : code;
  }

  /**
   * Splitting drops whatever follows a second delimiter.
   */
  private readEncryptedSignIn(): boolean {
    const [name = '', payload] = this.code.split(PAYLOAD_DELIMITER);
    if (payload === undefined || name.toLowerCase() !== 'loginpayload') {
      return false;
    }
    this.type = QrTypes.loginMerchantZvk;
    this.code = payload;
    return true;
  }

  /**
   * Looks at the raw text, so "merchant:WebCash1" is `webcash` and not a merchant's sign-in.
   */
  private findType(): QrTypes {
    const raw = this.codeRaw.toLowerCase();
    if (raw.includes('wlx')) {
      return QrTypes.walxpay;
    }
    if (raw.includes('webcash')) {
      return QrTypes.webcash;
    }
    if (this.prefix === 'merchant') {
      return QrTypes.loginMerchant;
    }
    if (this.prefix === 'POS') {
      return QrTypes.previewTicket;
    }
    return this.findTypeByLength();
  }

  private findTypeByLength(): QrTypes {
    switch (this.code.length) {
      case 24:
        return this.prefix === 'LOGIN' ? QrTypes.loginPaymenticon : QrTypes.paymenticon;
      case 12:
        return this.isPlainNumber() ? QrTypes.quandelLmmActivateCode : QrTypes.bet;
      case 10:
        return this.isPlainNumber() ? QrTypes.velmoraActivateCode : QrTypes.bet;
      case 8:
        return QrTypes.previewBet;
      default:
        return QrTypes.bet;
    }
  }

  /**
   * `Number` turns blanks into 0, hence the extra test for a digit.
   */
  private isPlainNumber(): boolean {
    return this.prefix === '' && /\d/.test(this.code) && !isNaN(Number(this.code));
  }

  private removeBetslipPrefix(): void {
    const { betslipPrefix } = this.settings.terminal.coupon;
    if (this.type === QrTypes.bet && betslipPrefix && this.code.startsWith(betslipPrefix)) {
      this.code = this.code.slice(1);
    }
  }
}

/**
 * Swaps each character for the one at the same index of the other table, as "OX-b" becomes "01-b";
 * one that isn't in the table stays.
 */
function decodeTicket(code: string): string {
  return code.replace(/./gs, (character) => HashTables.plain[HashTables.printed.indexOf(character)] ?? character);
}
