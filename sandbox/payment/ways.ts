/** A way of payment that the operator offers. */
export interface Way {
  readonly id: number;
  readonly name: string;
  /** As lists of payments call it. */
  readonly operator: string;
  readonly note: string;
  /** For `zvk-icon`. */
  readonly icon: string;
  /** Kept back from what is paid. */
  readonly fee: number;
}

export const depositWays: readonly Way[] = [
  { id: 11, name: 'Pix', operator: 'Pix', note: 'Na hora, sem taxa', icon: 'pix', fee: 0 },
  { id: 12, name: 'Transferência bancária', operator: 'Banco', note: 'Até 1 dia útil, sem taxa', icon: 'bank', fee: 0 },
  { id: 13, name: 'Cartão de débito', operator: 'Cartão', note: 'Na hora, taxa de 1.50 BRL', icon: 'card', fee: 1.5 },
  { id: 14, name: 'Boleto', operator: 'Boleto', note: 'Até 2 dias úteis, sem taxa', icon: 'barcode', fee: 0 },
];

export const withdrawalWays: readonly [Way, Way] = [
  { id: 11, name: 'Pix', operator: 'Pix', note: 'Em até 1 hora, sem taxa', icon: 'pix', fee: 0 },
  { id: 12, name: 'Banco', operator: 'Banco', note: 'Em até 1 dia útil, taxa de 3.50 BRL', icon: 'bank', fee: 3.5 },
];
