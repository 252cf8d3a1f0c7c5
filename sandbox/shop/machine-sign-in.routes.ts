/*
 * Signs machines in by an RSA signature. A name is first mapped to a public key; the machine then
 * fetches a token, signs a record with the token and its name, and posts both. Whether a cashier's
 * session is already open decides if the answer describes a till or a terminal.
 */
import { UserType } from '@modules/shared/enums/user-type.enum';
import type { TerminalAuthResponse } from '@modules/shared/models/terminal-auth-response';
import { createPublicKey } from 'node:crypto';
import { known, refuse } from '../http/refusals';
import type { Service } from '../services';
import { shopLocation, SignedText } from './shop';

/** Machines sign in with a signature of their own; a cashier's phone does so, too. */
export const machineSignInRoutes: Service = async (app, { operator }) => {
  const { accounts, sessions, shop } = operator;

  // The token goes out as a JSON text with its quotes, so a client can parse it like any other
  // answer.
  app.get('/auth/terminal/generate-token/', async (_request, reply) =>
    reply.type('application/json').send(JSON.stringify(shop.createToken())),
  );

  app.post<{ Body: { terminal_signed_id?: SignedText; name?: string } }>('/auth/terminal/', async (request, reply) => {
    const { terminal_signed_id: signedId } = request.body;
    // The name counts as it stands in the signed text; the unsigned name in the body is not read.
    // The token is used up by the first attempt, even if the signature then fails, so another
    // attempt needs a new one.
    const name = signedId && shop.findSigner(signedId);
    if (!name) {
      // As the real one sends it: a text with a record inside.
      refuse({ detail: 'Terminal login failed: {"error_message": "Este terminal não está mapeado."}' });
    }
    const session = sessions.of(request);
    const isCashier = session?.info.user_type === UserType.merchant;
    // A cashier keeps the session that is open, and so does a machine that signs in again under
    // its own name. Only another caller gets a new session, on the account that mapping has
    // created.
    if (!isCashier && session?.details.login !== name) {
      sessions.open(request, reply, known(accounts.find(name)), { last_login_at: operator.time() });
    }
    const answer: TerminalAuthResponse = {
      type: isCashier ? 'pos' : 'terminal',
      login: isCashier ? session.details.login : name,
      name,
      hasToken: true,
      location: shopLocation,
    };
    return answer;
  });

  app.post<{ Body: { name?: string; public_key?: string } }>('/auth/terminal/map/', async ({ body }) => {
    const { name, public_key: publicKey } = body;
    if (!name?.trim() || !isPublicKey(publicKey)) {
      refuse({ detail: name?.trim() ? 'A chave pública não é válida.' : 'Informe o nome do terminal.' });
    }
    shop.map(name, publicKey);
    return { name };
  });
};

/**
 * createPublicKey throws on text that it can't read, which counts as a plain no here. A readable
 * key of another kind, such as an elliptic curve key, is turned down, too.
 */
function isPublicKey(text: string | undefined): text is string {
  try {
    return createPublicKey(text ?? '').asymmetricKeyType === 'rsa';
  } catch {
    return false;
  }
}
