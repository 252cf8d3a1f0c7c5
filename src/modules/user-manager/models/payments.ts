import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';

/** A deposit or a withdrawal, whatever became of it. */
export interface UserTransaction {
  /** "yyyy-MM-dd HH:mm", in UTC. */
  readonly date: string;
  readonly transaction_type: TransactionTypes;
  readonly transaction_value: Amount;
  readonly transaction_currency: string;
  readonly status: TransactionStatus;
  /** The status in the server's words. */
  readonly get_status_display: string;
  /** The way of payment. */
  readonly operator?: { readonly id: number; readonly name: string };
}

/** A withdrawal that hasn't been paid out yet. */
export interface UserWithdrawal {
  readonly id: number;
  /** "yyyy-MM-dd HH:mm", in UTC. */
  readonly date: string;
  readonly transaction_value: Amount;
  readonly transaction_currency: string;
  readonly fee_value: Amount;
  readonly fee_currency: string;
  readonly operator?: { readonly name: string };
  /** It may no longer be cancelled. */
  readonly restricted: boolean;
}

/** As the server writes it: it's shown without formatting. */
export type Amount = string | number;

/** The form for a new bank account, which the server decides. */
export interface BankAccountForm {
  readonly fields: readonly BankAccountField[];
}

export interface BankAccountField {
  readonly name: string;
  readonly label?: string;
  /** What the empty field says. */
  readonly tooltip?: string;
  /** Of the field "country" alone. */
  readonly choices?: readonly BankAccountCountry[];
}

export interface BankAccountCountry {
  readonly value: string;
  readonly display_name: string;
  /** The fields that this country needs; all of them when it names none. */
  readonly visible_fields?: readonly string[] | null;
}

/** How a deposit with the payment provider goes on. Empty where the app has no such way. */
export interface DepositMethod {
  readonly options?: { readonly iframe_src: string };
}
