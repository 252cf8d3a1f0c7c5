import { generateRSAKeyPair, signId } from './rsa-keys';

it('signs with keys in the form that terminals and the operator share', async () => {
  const { privateKey, publicKey } = await generateRSAKeyPair();
  expect(privateKey).toMatch(/^-----BEGIN RSA PRIVATE KEY-----\n/);
  expect(publicKey).toMatch(/^-----BEGIN PUBLIC KEY-----\n/);

  const { signature, signed_data: text } = await signId('token', 'loja-ção', privateKey);
  expect(JSON.parse(text)).toEqual({ token: 'token', name: 'loja-ção' });
  const toBytes = (base64: string) => Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0));
  const algorithm = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
  const key = await crypto.subtle.importKey(
    'spki',
    toBytes(publicKey.replace(/-----[^-]+-----|\s/g, '')),
    algorithm,
    false,
    ['verify'],
  );
  const verify = (data: string) =>
    crypto.subtle.verify(algorithm, key, toBytes(signature), new TextEncoder().encode(data));
  expect([await verify(text), await verify(`${text} `)]).toEqual([true, false]);
});
