/*
 * Asks the wallet for lists of bonuses and sends changes to the queue. Answers run through one
 * private method that renames their keys, and entries of the queue are then also turned into
 * proper dates and enum values. The last queue that was fetched is kept beyond the life of a page,
 * so that it can be shown again at once; a change doesn't touch it, and only the next fetch brings
 * the new order.
 */
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { ProductType } from '@modules/shared/enums/product-type.enum';
import { readServerDate } from '@modules/shared/helpers/date-figures';
import { UnderscoreToCamelCaseService } from '@modules/shared/services/converters/underscore-to-camel-case.service';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { BonusQueueDirection } from '@modules/user-manager/models/bonus-status.enum';
import { PageOf } from '@modules/user-manager/models/page-of';
import { UserBonusPage } from '@modules/user-manager/models/wallet-records';
import { BehaviorSubject, map, Observable, tap } from 'rxjs';
import { QueuePage } from './bonus-queue-page';

/** A bonus that waits for its turn. */
export interface EnqueuedBonus {
  readonly id: number;
  readonly product: ProductType;
  readonly enqueueingDate: Date;
  /** Unset for a status that nobody knows. */
  readonly status?: string;
  readonly daysValid: number;
  readonly bonusAmount: number | string;
  readonly bonusCurrency: string;
}

export interface BonusQueue extends QueuePage<EnqueuedBonus> {
  /**
   * Not part of the answer: it is the page that was asked for, so that the kept queue can be told
   * from other pages.
   */
  readonly page: number;
}

/**
 * From the wallet's letters to names: "Q" becomes "pending", and a letter that isn't here gives
 * undefined.
 */
const enqueuedBonusStatusMap: Readonly<Partial<Record<string, string>>> = {
  Q: 'pending',
  A: 'applied',
  C: 'cancelled',
  F: 'failed',
};

/** The client of the wallet API for the pages of "meus bônus". */
@Injectable({ providedIn: 'root' })
export class MyBonusesService {
  private readonly http = inject(HttpUserManagerService);
  private readonly keys = inject(UnderscoreToCamelCaseService);
  private readonly base = inject(EnvironmentHelper).environment.gatewaysUrl.walletApi;

  /** The queue as its user has last seen it. */
  readonly userBonusQueueSource = new BehaviorSubject<BonusQueue | undefined>(undefined);

  constructor() {
    // The service outlives a change of user, and the next one must not see the former one's queue.
    whenUserGoes(() => this.userBonusQueueSource.next(undefined));
  }

  fetchUserBonusList(page?: number): Observable<UserBonusPage> {
    return this.fetchPage<UserBonusPage>(walletApiAddresses.listBonuses, page);
  }

  /**
   * Without a page the request names none, and the result counts as page 1. Each answer replaces
   * the kept queue, so one page at most is held.
   */
  fetchUserBonusQueue(page?: number): Observable<BonusQueue> {
    return this.fetchPage<QueuePage<EnqueuedBonusRecord>>(walletApiAddresses.bonusQueue, page).pipe(
      map((answer) => ({ ...answer, page: page ?? 1, results: answer.results.map(describe) })),
      tap((queue) => this.userBonusQueueSource.next(queue)),
    );
  }

  reorderUserBonusQueueItem(item: number, direction: BonusQueueDirection): Observable<unknown> {
    return this.send(walletApiAddresses.reorderBonusQueueItem, { item, dir: direction });
  }

  cancelUserBonusQueueItem(item: number): Observable<unknown> {
    return this.send(walletApiAddresses.cancelBonusQueue, { item });
  }

  private fetchPage<Page>(address: string, page?: number): Observable<Page> {
    const options = { loadingBar: true, params: page === undefined ? undefined : { page } };
    return this.http.get<PageOf<unknown>>(this.base + address, options).pipe(
      map((answer) => {
        // Renames the keys within the answer itself, such as `enqueueing_date` to
        // `enqueueingDate`. The return below relies on that, and the cast is needed because the
        // compiler can't see the change.
        this.keys.toCamelCase(answer);
        return answer as unknown as Page;
      }),
    );
  }

  /**
   * Sends the values as a form, not as JSON: cancelling bonus 20 has the body `item=20`.
   */
  private send(address: string, values: object): Observable<unknown> {
    return this.http.post(this.base + address, this.http.createUrlEncoding(values), { loadingBar: false });
  }
}

/** As the wallet has it. */
type EnqueuedBonusRecord = Omit<EnqueuedBonus, 'enqueueingDate'> & { readonly enqueueingDate: string };

function describe(bonus: EnqueuedBonusRecord): EnqueuedBonus {
  // The wallet may write the casino in two ways; every other value counts as the sportsbook.
  const isCasino = ['casino', 'c'].includes(bonus.product);
  // The spread has to come first, so that the converted fields replace the raw ones of the same
  // name.
  return {
    ...bonus,
    enqueueingDate: readServerDate(bonus.enqueueingDate),
    product: isCasino ? ProductType.casino : ProductType.sportsbook,
    status: enqueuedBonusStatusMap[bonus.status ?? ''],
  };
}
