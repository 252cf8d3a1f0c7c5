/*
 * Lists the bonuses and free spins of the signed-in account in pages, and lets the user reorder or
 * cancel them. Each route takes the account from the session first, so an item is looked up among
 * the user's own bonuses and nowhere else. Bonuses in the queue and those already given are
 * separate lists with separate ways to cancel.
 */
import { walletApiAddresses } from '@modules/core/api/wallet-api-addresses';
import { BonusStatus } from '@modules/user-manager/models/bonus-status.enum';
import { known, refuse } from '../http/refusals';
import { pageOf } from '../payment/page-of';
import type { Service } from '../services';

interface PageRequest {
  Querystring: { readonly page?: string };
}

interface ItemRequest {
  Body: { readonly item?: string; readonly dir?: string } | undefined;
}

/** What the user was given, and what waits for its turn. */
export const bonusesRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;

  app.get<PageRequest>(`/${walletApiAddresses.listBonuses}`, async (request) =>
    pageOf(sessions.require(request).account.bonuses.given, request.query.page),
  );

  app.get<PageRequest>(`/${walletApiAddresses.bonusQueue}`, async (request) =>
    pageOf(sessions.require(request).account.bonuses.waiting, request.query.page),
  );

  app.get<PageRequest>(`/${walletApiAddresses.krSpinsQueue}`, async (request) =>
    pageOf(sessions.require(request).account.freeSpins, request.query.page),
  );

  app.post<ItemRequest>(`/${walletApiAddresses.reorderBonusQueueItem}`, async (request) => {
    const { bonuses } = sessions.require(request).account;
    const { item, dir = '' } = request.body ?? {};
    // Only one step up or down is allowed. A missing direction is the empty text and is refused
    // too, so Number(dir) below is -1 or 1.
    if (!['-1', '1'].includes(dir)) {
      refuse('Esta posição não existe.');
    }
    // Ids are compared as text, because the form sends text. A missing item equals no id.
    bonuses.move(known(bonuses.waiting.find(({ id }) => String(id) === item)), Number(dir));
    return {};
  });

  app.post<ItemRequest>(`/${walletApiAddresses.cancelBonusQueue}`, async (request) => {
    const { bonuses } = sessions.require(request).account;
    bonuses.removeWaiting(known(bonuses.waiting.find(({ id }) => String(id) === request.body?.item)));
    return {};
  });

  app.post<ItemRequest>(`/${walletApiAddresses.cancelBonus}`, async (request) => {
    const { bonuses } = sessions.require(request).account;
    const bonus = known(bonuses.given.find(({ id }) => String(id) === request.body?.item));
    // A given bonus stays in the list after it has ended, so being found is not enough to be
    // cancelled.
    if (bonus.raw_status !== BonusStatus.active) {
      refuse('Este bônus não está mais ativo.');
    }
    bonuses.cancel(bonus);
    return {};
  });
};
