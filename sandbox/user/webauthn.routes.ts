/*
 * Lets a signed-in user register a device's credential and later sign in with it. Both take two
 * requests: the first hands out options with a fresh challenge, the second brings the browser's
 * answer, which has to carry a challenge that is still in the shared set. Registration stores the
 * credential under its id; sign-in finds it by that id, checks the signature, renews the counter
 * and hands the account to goOn. The functions at the end turn flat form fields into the shapes
 * the library expects.
 */
import { userApiAddresses } from '@modules/core/api/user-api-addresses';
import type {
  AuthenticationResponseJSON,
  AuthenticatorTransportFuture,
  RegistrationResponseJSON,
  WebAuthnCredential,
} from '@simplewebauthn/server';
import { FastifyRequest } from 'fastify';
import { originOf } from '../http/origin';
import type { Service } from '../services';
import { Account } from './accounts';
import { goOn } from './sign-in';

type Fields = Readonly<Partial<Record<string, string>>>;
interface FormRequest {
  Body: Fields | undefined;
}

const { webauthn: addresses } = userApiAddresses;
const transports: AuthenticatorTransportFuture[] = ['internal'];

/** A device's credential, and whose it is. */
interface KnownCredential {
  /**
   * The account stays fixed, while the credential is replaced after a sign-in, because its counter
   * moves on.
   */
  readonly account: Account;
  credential: WebAuthnCredential;
}

/** Signing in with what a browser keeps behind finger or face. A refusal is an answer with the field "fail". */
export const webauthnRoutes: Service = async (app, { operator }) => {
  const credentials = new Map<string, KnownCredential>();
  /** Those that wait for their answer. */
  const challenges = new Set<string>();

  /** Each challenge counts once, whatever comes of it. */
  const expectations = (request: FastifyRequest) => ({
    // The library calls this with the challenge it finds in the answer. As delete is true only for
    // a challenge that was still waiting, one step both checks it and uses it up: a second answer
    // with the same challenge gets false.
    expectedChallenge: (challenge: string) => challenges.delete(challenge),
    expectedOrigin: originOf(request),
    expectedRPID: request.hostname,
    requireUserVerification: true,
  });
  // Without an account nothing matches and the list is empty, so an unknown login gets the same
  // options as an account without a device.
  const credentialsOf = (account: Account | undefined) =>
    [...credentials.values()]
      .filter((known) => known.account === account)
      .map(({ credential: { id } }) => ({ id, transports }));

  app.post(`/${addresses.registrationRequest}`, async (request) => {
    const { account, details } = operator.sessions.require(request);
    const { generateRegistrationOptions } = await import('@simplewebauthn/server');
    // Credentials the account already has are excluded, so that the browser doesn't register the
    // same device twice.
    const options = await generateRegistrationOptions({
      rpName: 'Korvano',
      rpID: request.hostname,
      userName: details.login,
      userID: new TextEncoder().encode(details.login),
      excludeCredentials: credentialsOf(account),
      authenticatorSelection: {
        authenticatorAttachment: 'platform',
        residentKey: 'preferred',
        userVerification: 'required',
      },
    });
    challenges.add(options.challenge);
    return options;
  });

  app.post<FormRequest>(`/${addresses.registrationResponse}`, async (request) => {
    const { account } = operator.sessions.require(request);
    const { verifyRegistrationResponse } = await import('@simplewebauthn/server');
    const response = readRegistration(request.body ?? {});
    // A failed check rejects; noteRefusal turns that into undefined, so a thrown error and an
    // unverified answer end in the same "fail" below.
    const answer = await verifyRegistrationResponse({ response, ...expectations(request) }).catch(noteRefusal);
    if (!answer?.verified) {
      return { fail: 'Não foi possível ativar o login sem senha.' };
    }
    const { credential } = answer.registrationInfo;
    credentials.set(credential.id, { account, credential });
    return {};
  });

  /** Nobody learns here who has an account. */
  app.post<FormRequest>(`/${addresses.signinRequest}`, async (request) => {
    const { generateAuthenticationOptions } = await import('@simplewebauthn/server');
    const options = await generateAuthenticationOptions({
      rpID: request.hostname,
      allowCredentials: credentialsOf(operator.accounts.find(request.body?.['login_username'] ?? '')),
      userVerification: 'required',
    });
    challenges.add(options.challenge);
    return options;
  });

  app.post<FormRequest>(`/${addresses.signinResponse}`, async (request, reply) => {
    const { verifyAuthenticationResponse } = await import('@simplewebauthn/server');
    const response = readSignIn(request.body ?? {});
    const known = credentials.get(response.id);
    const answer =
      known &&
      (await verifyAuthenticationResponse({
        response,
        credential: known.credential,
        ...expectations(request),
      }).catch(noteRefusal));
    if (!known || !answer?.verified) {
      return { fail: 'Não foi possível confirmar sua identidade.' };
    }
    // Asked only after the check, so that nobody learns of the block without the device's
    // credential.
    if (known.account.isBlocked) {
      return { fail: 'Sua conta está bloqueada. Entre em contato com o atendimento.' };
    }
    // The library compares the next answer's counter with this one. If the old value stayed, an
    // answer from a copied credential could pass unnoticed.
    known.credential = { ...known.credential, counter: answer.authenticationInfo.newCounter };
    return goOn(operator, request, reply, known.account);
  });
};

function noteRefusal(error: Error): undefined {
  console.warn(`Refused: ${error.message}`);
}

function readRegistration(fields: Fields): RegistrationResponseJSON {
  return {
    ...readCredential(fields, 'registrationClientExtensions'),
    response: { attestationObject: fields['attObj'] ?? '', clientDataJSON: fields['clientData'] ?? '' },
  };
}

/**
 * The signature comes as hex, but the library reads base64url: "3045" becomes the bytes 30 45 and
 * then "MEU".
 */
function readSignIn(fields: Fields): AuthenticationResponseJSON {
  return {
    ...readCredential(fields, 'assertionClientExtensions'),
    response: {
      authenticatorData: withoutPadding(fields['authData']),
      clientDataJSON: withoutPadding(fields['clientData']),
      signature: Buffer.from(fields['signature'] ?? '', 'hex').toString('base64url'),
    },
  };
}

function readCredential(fields: Fields, extensions: string) {
  return {
    id: fields['id'] ?? '',
    rawId: fields['rawId'] ?? '',
    type: fields['type'] as 'public-key',
    clientExtensionResults: JSON.parse(fields[extensions] ?? '{}') as object,
  };
}

/**
 * WebAuthn's JSON has base64url without padding: "TWE=" becomes "TWE". A missing field becomes an
 * empty text.
 */
function withoutPadding(text = ''): string {
  return text.replace(/=+$/, '');
}
