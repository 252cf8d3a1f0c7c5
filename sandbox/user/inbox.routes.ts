/*
 * Lists, opens and deletes the messages of the signed-in account. The routes take the account from
 * the session and never alter its list in place: they build a new one and hand it to
 * `account.change`, so the next request for a page sees the outcome.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import type { InboxMessagesPage } from '@modules/inbox/inbox-message';
import { originOf } from '../http/origin';
import { known } from '../http/refusals';
import type { Service } from '../services';
import type { Account } from './accounts';

const ENTRIES = 10;
/**
 * The routes for one message append `:id/` directly, so this has to end in a slash for the id to
 * be a path segment of its own.
 */
const address = `/${userApiAddresses.getMessages}`;

interface WithId {
  Params: { readonly id: string };
}

/** The operator's messages to the user. */
export const inboxRoutes: Service = async (app, { operator }) => {
  const { sessions } = operator;
  const find = ({ messages }: Account, id: string) => known(messages.find((message) => String(message.id) === id));

  app.get<{ Querystring: { readonly page?: string } }>(address, async (request): Promise<InboxMessagesPage> => {
    const { messages } = sessions.require(request).account;
    // Pages count from 1. With 12 messages page 1 holds ten and links to page 2, which holds the
    // other two and has no next one, as 20 < 12 is false.
    const page = Number(request.query.page ?? 1);
    const link = (number: number) => `${originOf(request)}/op/user${address}?full=1&page=${number}`;
    return {
      count: messages.length,
      next: page * ENTRIES < messages.length ? link(page + 1) : null,
      previous: page > 1 ? link(page - 1) : null,
      unread_count: messages.filter((message) => message.is_unread).length,
      results: messages.slice((page - 1) * ENTRIES, page * ENTRIES),
    };
  });

  /** Counts as reading it. */
  app.get<WithId>(`${address}:id/`, async (request) => {
    const { account } = sessions.require(request);
    const message = find(account, request.params.id);
    const messages = account.messages.map((other) => (other === message ? { ...other, is_unread: false } : other));
    account.change({ messages });
    // This is the object from before the change, so the first reading still answers with
    // `is_unread: true`.
    return message;
  });

  app.delete<WithId>(`${address}:id/`, async (request) => {
    const { account } = sessions.require(request);
    const message = find(account, request.params.id);
    account.change({ messages: account.messages.filter((other) => other !== message) });
    return {};
  });
};
