/*
 * Reads hex text into bytes, decrypts them with AES-GCM using the key and text from the settings,
 * and parses the result as JSON. Missing settings, a malformed key, a failed decryption and an
 * unexpected content all end as undefined, so callers have one case to handle instead of a
 * rejection.
 */
import { MerchantSettings } from '@environments/environment.model';
import { MerchantLoginData } from '@modules/shared/models/merchant-login-data';

/** The sign-in that a cashier's encrypted code holds. Nothing for one that was made or changed by somebody else. */
export async function readEncryptedSignIn(
  payload: string,
  settings: MerchantSettings['loginPayload'],
): Promise<MerchantLoginData | undefined> {
  if (!settings) {
    return undefined;
  }
  try {
    const key = await crypto.subtle.importKey('jwk', JSON.parse(settings.key) as JsonWebKey, 'AES-GCM', true, [
      'encrypt',
      'decrypt',
    ]);
    const iv = new TextEncoder().encode(settings.initialisationText);
    const text = new TextDecoder().decode(await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, readHex(payload)));
    // JSON that holds null makes this destructuring throw, which the catch also turns into
    // undefined.
    const { login, password } = JSON.parse(text) as Readonly<Record<string, unknown>>;
    return typeof login === 'string' && typeof password === 'string'
      ? new MerchantLoginData(login, password)
      : undefined;
  } catch {
    return undefined;
  }
}

function readHex(text: string): Uint8Array<ArrayBuffer> {
  // Picks out pairs of hex digits and skips what lies between them: "a1-B2" gives 161 and 178.
  // Text without a pair gives an empty array.
  return Uint8Array.from(text.match(/[\da-f]{2}/gi) ?? [], (pair) => parseInt(pair, 16));
}
