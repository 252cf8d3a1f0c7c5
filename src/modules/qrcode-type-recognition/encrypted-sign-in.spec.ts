/*
 * Encrypts sign-ins with a newly generated key and checks that readEncryptedSignIn gives them
 * back, or undefined for what it can't use. The helper returns the payload together with the
 * settings that fit it, so a test can spoil one and keep the other.
 */
import { readEncryptedSignIn } from './encrypted-sign-in';

const initialisationText = 'um texto fixo';

async function encrypt(text: string) {
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, true, ['encrypt', 'decrypt']);
  const iv = new TextEncoder().encode(initialisationText);
  const bytes = new Uint8Array(
    await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, new TextEncoder().encode(text)),
  );
  // Each byte needs two digits, hence the padding: the reader takes digits in pairs, and a single
  // one would shift all that follow.
  const payload = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return { payload, settings: { key: JSON.stringify(await crypto.subtle.exportKey('jwk', key)), initialisationText } };
}

describe('the encrypted sign-in of a cashier', () => {
  it('is read in small digits and in capitals, with anything between them', async () => {
    const { payload, settings } = await encrypt('{"login":"joão","password":"a b"}');
    // The last variant puts a hyphen after each pair but the final one: 7b2261 becomes 7b-22-61.
    for (const text of [payload, payload.toUpperCase(), payload.replace(/..(?!$)/g, '$&-')]) {
      expect(await readEncryptedSignIn(text, settings)).toEqual({ login: 'joão', password: 'a b' });
    }
  });

  it('is nothing when it was changed, holds something else, or cannot be read here', async () => {
    const { payload, settings } = await encrypt('{"login":"joão","password":"a b"}');
    // Swaps the first digit for one that surely differs, so the authentication tag of AES-GCM no
    // longer matches and decryption rejects.
    const changed = (payload.startsWith('0') ? '1' : '0') + payload.slice(1);
    expect(await readEncryptedSignIn(changed, settings)).toBeUndefined();
    expect(await readEncryptedSignIn('', settings)).toBeUndefined();
    expect(await readEncryptedSignIn(payload, undefined)).toBeUndefined();
    // This one decrypts and parses well, but has no password, so the type check turns it down.
    const other = await encrypt('{"login":"joão"}');
    expect(await readEncryptedSignIn(other.payload, other.settings)).toBeUndefined();
  });
});
