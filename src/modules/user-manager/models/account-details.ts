/** The signed-in user's account as its owner and the support read it. */
export interface AccountDetails {
  readonly login?: string;
  readonly email?: string;
  readonly telephone?: string;
  readonly first_name?: string;
  readonly last_name?: string;
  /** "f" or "m". */
  readonly gender?: string;
  readonly birth_date?: string;
  readonly address_1?: string;
  readonly address_2?: string;
  readonly city?: string;
  readonly state?: string;
  readonly postal_code?: string;
  readonly country?: string;
  readonly currency?: string;
  readonly verificated?: boolean;
  readonly payment?: {
    /** The sum of the withdrawals that wait. */
    readonly transaction_value__sum?: number | null;
    readonly bank_account?: string;
  };
  readonly wallet?: WalletDetails;
}

export interface WalletDetails {
  readonly currency: string;
  readonly balance: number;
  readonly totalBalance: number;
  readonly savedWin?: number | null;
  readonly bonusBalanceRealPart: number;
  readonly bonusBalanceBonusPart: number;
  readonly bonusQueueSum: readonly { readonly value: number }[];
  readonly withdrawableBalance: number;
}
