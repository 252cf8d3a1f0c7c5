import type { MyBet } from '@modules/shared/models/my-bet';
import type { TerminalAuthResponse } from '@modules/shared/models/terminal-auth-response';
import { createVerify, randomInt, randomUUID } from 'node:crypto';
import type { Accounts } from '../user/accounts';
import { machineLike } from '../user/players';
import { keysOf } from './machine-keys';

/** The machines of the shop in Santa Aurora: two kiosks, of which the second one is new, and the cashiers' till. */
export const machines = ['santa-aurora-1', 'santa-aurora-2', 'sellpoint-1'] as const;
/** The machines that a developer's browser emulates. */
const emulatedMachines = ['dev_terminal', 'default_pos'];

export const shopLocation: NonNullable<TerminalAuthResponse['location']> = {
  id: 51,
  name: 'Korvano Santa Aurora',
  address: 'Praça do Mercado 7, 40020-070 Santa Aurora',
  agent: 'Loja 51',
};

/** When and where a cashier has paid. */
export function payoutInfo(date: string): NonNullable<MyBet['merchantData']> {
  return { payoutInfo: { date, location: shopLocation.name } };
}

/** A text that a machine has signed. */
export interface SignedText {
  readonly signed_data: string;
  readonly signature: string;
}

/** What stands on a printed voucher. Its bearer gets the money at any till, once. */
export interface Voucher {
  readonly id: number;
  readonly uuid: string;
  readonly amount: number;
  readonly currency: string;
  readonly created: string;
  /** Once a cashier has paid it. */
  paidAt?: string;
}

/** Money that a cashier has handed over. */
export interface ShopPayout {
  /** What for: winnings, a stake that comes back, or the money of a kiosk. */
  readonly kind: 'bet' | 'return' | 'voucher';
  readonly amount: number;
  readonly time: string;
}

/** The operator's shop: it knows its machines by the keys that they were mapped with. */
export class Shop {
  private readonly publicKeys = new Map<string, string>();
  private readonly tokens = new Set<string>();
  private readonly bookedNotes = new Set<string>();
  readonly vouchers = new Map<string, Voucher>();
  readonly payouts: ShopPayout[] = [];

  constructor(private readonly accounts: Accounts) {
    this.map('santa-aurora-1', keysOf('santa-aurora-1').publicKey);
    this.map('sellpoint-1', keysOf('sellpoint-1').publicKey);
    emulatedMachines.forEach((name) => this.map(name, keysOf('development').publicKey));
  }

  /** Also one that is still to be mapped. */
  isMachine(name: string): boolean {
    return this.isMapped(name) || machines.some((machine) => machine === name);
  }

  isMapped(name: string): boolean {
    return this.publicKeys.has(name);
  }

  /** Every machine has an account of its own, which its customers bet with. */
  map(name: string, publicKey: string): void {
    this.publicKeys.set(name, publicKey);
    if (!this.accounts.find(name)) {
      this.accounts.add(machineLike(name));
    }
  }

  /** For one signature. */
  createToken(): string {
    const token = randomUUID();
    this.tokens.add(token);
    return token;
  }

  /** The name of the machine that has signed a token of ours; nothing for anybody else. */
  findSigner({ signed_data: text, signature }: SignedText): string | undefined {
    const { token, name } = readRecord(text);
    const isOwn = typeof token === 'string' && this.tokens.delete(token);
    return isOwn && typeof name === 'string' && this.isSignedBy(name, { signed_data: text, signature })
      ? name
      : undefined;
  }

  /** Books a note for the machine that has signed it: once, whoever sends it how often. Nothing for a forged one. */
  bookNote(note: SignedText, time: string): string | undefined {
    const { transaction_id: id, terminal: name, deposit_value: value } = readRecord(note.signed_data);
    if (typeof id !== 'string' || typeof name !== 'string' || !this.isSignedBy(name, note) || !(Number(value) > 0)) {
      return undefined;
    }
    if (!this.bookedNotes.has(id)) {
      this.bookedNotes.add(id);
      this.accounts.find(name)?.purse.book('deposit', Number(value), time);
    }
    return id;
  }

  createVoucher(amount: number, currency: string, created: string): Voucher {
    const voucher = { id: 700_001 + this.vouchers.size, uuid: createCode(), amount, currency, created };
    this.vouchers.set(voucher.uuid, voucher);
    return voucher;
  }

  /** By its code, as it is printed or without the sign before it. */
  findVoucher(code: string): Voucher | undefined {
    return this.vouchers.get(code.replace(/^!/, ''));
  }

  isSignedBy(name: string, { signed_data: text, signature }: SignedText): boolean {
    const publicKey = this.publicKeys.get(name);
    return !!publicKey && createVerify('RSA-SHA256').update(text).verify(publicKey, signature, 'base64');
  }
}

const CODE_LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789';

/** As it is printed, scanned and typed. */
export function createCode(): string {
  return Array.from({ length: 11 }, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');
}

export function readRecord(text: string): Readonly<Record<string, unknown>> {
  try {
    return Object(JSON.parse(text));
  } catch {
    return {};
  }
}
