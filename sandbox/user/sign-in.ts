/*
 * Takes a user from a password, or from a payment provider's token, to an open session. signIn
 * checks the form and the password and hands over to goOn, which either opens the session or
 * leaves the account waiting in this browser for a further step. The route for the e-mailed code
 * enters at goOn again, with hasCode set. Each refusal ends the request at once, and the code
 * after it relies on that, for instance when it uses the body and the account as present.
 */
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { LoginResponseStatus } from '@modules/user-manager/models/login-response';
import { FastifyReply, FastifyRequest } from 'fastify';
import { refuse } from '../http/refusals';
import { Operator } from '../operator';
import { Account } from './accounts';

export interface SignInRequest {
  Querystring: { product_type?: string };
  Body: Readonly<Partial<Record<'login' | 'password' | 'fingerprint', string>>> | undefined;
}

const refusal = { error_message: 'O nome de usuário ou a senha estão incorretos.' };
const warning = {
  status: 'login_failed_warning',
  interface_attention_body:
    'Você errou a senha três vezes. Depois de mais duas tentativas sem sucesso, sua conta será bloqueada.',
};
const breakEnd: Intl.DateTimeFormatOptions = { dateStyle: 'short', timeStyle: 'short', timeZone: 'UTC' };
/** So many wrong passwords in a row bring the warning. */
const passwordsBeforeWarning = 3;

/** Signs in with login or e-mail address and password. */
export async function signIn(
  operator: Operator,
  request: FastifyRequest<SignInRequest>,
  reply: FastifyReply,
): Promise<unknown> {
  const { body, query, headers } = request;
  // The header goes on with the boundary of the form, so only its beginning can be compared.
  const isForm = headers['content-type']?.startsWith('multipart/form-data');
  // An empty fingerprint passes and a missing one doesn't, whereas the product type must not be
  // empty either.
  if (!isForm || body?.fingerprint === undefined || !query.product_type) {
    refuse({ detail: 'A multipart form with "fingerprint" and the product type are required.' });
  }
  const account = operator.accounts.find(body.login ?? '');
  // Comes before the password check, so a blocked account is refused even with the right password
  // and counts no wrong ones.
  if (account?.isBlocked) {
    refuse('Sua conta está bloqueada. Entre em contato com o atendimento.', 406);
  }
  // An unknown login and a wrong password get the same message; only a known account has a count
  // that can add the warning.
  if (!account || body.password !== account.password) {
    refuse({ ...refusal, ...(account && countWrongPassword(account)) }, 406);
  }
  // Only wrong passwords in a row count, so a right one starts the count again, even if a further
  // step is still due.
  account.wrongPasswords = 0;
  return goOn(operator, request, reply, account);
}

/** Signs in whoever has told enough. Everybody else waits in this browser, to tell the rest. */
export function goOn(
  operator: Operator,
  request: FastifyRequest,
  reply: FastifyReply,
  account: Account,
  hasCode = false,
): unknown {
  // Checked here and not in signIn, so that it also holds for whoever comes back with a code.
  if (account.blockedUntil > operator.offer.now) {
    const end = new Date(account.blockedUntil).toLocaleString('pt-BR', breakEnd);
    refuse(`Sua conta está em pausa até ${end} (GMT).`, 406);
  }
  // Asked once per attempt, as taking the answer can use it up: a step ordered for one sign-in is
  // gone at the next.
  const answer = account.takeSignInAnswer(hasCode);
  if (answer.status === LoginResponseStatus.SUCCESS) {
    operator.waitingSignIns.close(request, reply);
    // The time of this sign-in goes into the session's own information, not into the account.
    operator.sessions.open(request, reply, account, { last_login_at: operator.time() });
  } else {
    operator.waitingSignIns.open(reply, account);
  }
  return answer;
}

/**
 * The count runs 1, 2, 0 and so on: the third wrong password brings it back to 0 and with it the
 * warning, as does the sixth.
 */
function countWrongPassword(account: Account): typeof warning | undefined {
  account.wrongPasswords = (account.wrongPasswords + 1) % passwordsBeforeWarning;
  return account.wrongPasswords === 0 ? warning : undefined;
}

/** Signs in whoever comes back from the payment provider's page with its token. */
export function signInFromProvider(
  operator: Operator,
  request: FastifyRequest<{ Body: { readonly token?: string } | undefined }>,
  reply: FastifyReply,
): { readonly status: GetInfoStatus } {
  const outcome = operator.paymentProvider.takeOutcome(request.body?.token ?? '');
  const account = operator.accounts.find(outcome?.login ?? '');
  if (!outcome || !account || account.isBlocked) {
    refuse({ detail: 'The provider knows of no such visit.' }, 403);
  }
  // With any other status the browser only learns the outcome, and no session is opened.
  if (outcome.status === GetInfoStatus.logged) {
    operator.sessions.open(request, reply, account, { last_login_at: operator.time() });
  }
  return { status: outcome.status };
}
