import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';
import { TransactionStatus } from '@modules/shared/enums/transaction-status.enum';
import { TransactionTypes } from '@modules/shared/enums/transaction-types.enum';
import { refuse } from '../http/refusals';
import type { Account } from '../user/accounts';
import { firstPayments } from './first-payments';
import type { Way } from './ways';

/** From the order of a withdrawal until it is paid out. */
const PROCESSING_TIME = 3_600_000;
/** So long before that it can't be stopped any more. */
const CLOSING_TIME = 600_000;

export interface Payment {
  readonly id: number;
  readonly type: TransactionTypes;
  readonly amount: number;
  readonly way: Pick<Way, 'id' | 'operator' | 'fee'>;
  /** Milliseconds since the epoch. */
  readonly time: number;
  /** How it ended; a withdrawal without one is paid out in time. */
  readonly outcome?: TransactionStatus;
}

interface Clock {
  readonly now: number;
}

/** The deposits and withdrawals of all players. Their money lies in their purses. */
export class PaymentBook {
  private readonly byAccount = new Map<Account, Payment[]>();
  /** Above those of the first payments. */
  private lastId = 7000;

  constructor(private readonly clock: Clock) {}

  /** The latest first. */
  of(account: Account): readonly Payment[] {
    return this.list(account);
  }

  statusOf({ type, time, outcome }: Payment): TransactionStatus {
    const isWaiting = type === TransactionTypes.withdrawal && this.clock.now - time < PROCESSING_TIME;
    return outcome ?? (isWaiting ? TransactionStatus.PENDING : TransactionStatus.COMPLETED);
  }

  /** The withdrawals that have yet to be paid out. */
  waiting(account: Account): readonly Payment[] {
    return this.of(account).filter((payment) => this.statusOf(payment) === TransactionStatus.PENDING);
  }

  canBeCancelled({ time }: Payment): boolean {
    return this.clock.now - time < PROCESSING_TIME - CLOSING_TIME;
  }

  /** The money is there at once. */
  deposit(account: Account, amount: number, way: Payment['way']): Payment {
    const left = account.limits.left(MyLimitType.DEPOSIT, this.clock.now);
    if (amount > left) {
      refuse(`Este depósito passa do seu limite. Você ainda pode depositar ${left.toFixed(2)} BRL.`);
    }
    account.purse.book('deposit', amount, this.time());
    const deposits = Number(account.info['total_deposit_number'] ?? 0);
    account.change({ info: { total_deposit_number: deposits + 1 } });
    return this.add(account, { type: TransactionTypes.deposit, amount, way });
  }

  /** The money leaves the purse at once. */
  withdraw(account: Account, amount: number, way: Payment['way']): Payment {
    if (amount > account.purse.holds('real')) {
      refuse('Seu saldo não é suficiente para esta retirada.');
    }
    account.purse.book('withdrawal', amount, this.time());
    return this.add(account, { type: TransactionTypes.withdrawal, amount, way });
  }

  /** Gives the money back, once. */
  cancel(account: Account, id: number): void {
    const payment = this.waiting(account).find((waiting) => waiting.id === id);
    if (!payment || !this.canBeCancelled(payment)) {
      refuse({ detail: 'Esta retirada não pode mais ser cancelada.' });
    }
    account.purse.book('withdrawal', -payment.amount, this.time());
    const cancelled = { ...payment, outcome: TransactionStatus.CANCELLED };
    this.byAccount.set(
      account,
      this.list(account).map((other) => (other === payment ? cancelled : other)),
    );
  }

  private add(account: Account, payment: Omit<Payment, 'id' | 'time'>): Payment {
    const added = { ...payment, id: ++this.lastId, time: this.clock.now };
    this.byAccount.set(account, [added, ...this.list(account)]);
    return added;
  }

  private list(account: Account): Payment[] {
    const known = this.byAccount.get(account) ?? firstPayments(account.details.login, this.clock.now);
    this.byAccount.set(account, known);
    return known;
  }

  private time(): string {
    return new Date(this.clock.now).toISOString();
  }
}
