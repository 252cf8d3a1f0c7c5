import type { SignedId } from './terminal-host';

const ALGORITHM = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
/** Terminals and the operator share keys of this size. */
const KEY_BITS = 1024;

const enum Tag {
  Text = 0x04,
  Sequence = 0x30,
}

/** Stands before each private key, and says that it is one for RSA. */
const RSA_KEY_HEAD = [
  0x02, 0x01, 0, 0x30, 0x0d, 0x06, 0x09, 0x2a, 0x86, 0x48, 0x86, 0xf7, 0x0d, 0x01, 0x01, 0x01, 5, 0,
];

/** Gives the signature in base64. The private key comes in PEM form (PKCS#1). */
async function signText(text: string, privateKey: string): Promise<string> {
  // Browsers take the key in an envelope.
  const envelope = toDer(Tag.Sequence, [...RSA_KEY_HEAD, ...toDer(Tag.Text, fromPem(privateKey))]);
  const key = await crypto.subtle.importKey('pkcs8', new Uint8Array(envelope), ALGORITHM, false, ['sign']);
  return toBase64(await crypto.subtle.sign(ALGORITHM, key, new TextEncoder().encode(text)));
}

/** What the operator checks against the public key that the device is mapped with. */
export async function signId(token: unknown, name: string, privateKey: string): Promise<SignedId> {
  const signedData = JSON.stringify({ token, name });
  return { signature: await signText(signedData, privateKey), signed_data: signedData };
}

/** A new pair in PEM form: the private key as PKCS#1, the public one as SubjectPublicKeyInfo. */
export async function generateRSAKeyPair(): Promise<{ readonly privateKey: string; readonly publicKey: string }> {
  const options = { ...ALGORITHM, modulusLength: KEY_BITS, publicExponent: new Uint8Array([1, 0, 1]) };
  const keys = await crypto.subtle.generateKey(options, true, ['sign', 'verify']);
  const envelope = new Uint8Array(await crypto.subtle.exportKey('pkcs8', keys.privateKey));
  const text = readContent(envelope).subarray(RSA_KEY_HEAD.length);
  return {
    privateKey: toPem('RSA PRIVATE KEY', readContent(text)),
    publicKey: toPem('PUBLIC KEY', await crypto.subtle.exportKey('spki', keys.publicKey)),
  };
}

function toDer(tag: Tag, content: readonly number[]): number[] {
  const { length } = content;
  const size = length < 0x80 ? [length] : length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
  return [tag, ...size, ...content];
}

/** What stands behind the tag and the size of a piece. */
function readContent(piece: Uint8Array): Uint8Array {
  const size = piece[1] ?? 0;
  return piece.subarray(2 + (size < 0x80 ? 0 : size & 0x7f));
}

function fromPem(text: string): number[] {
  const content = text.replace(/-----[^-]+-----|\s/g, '');
  return Array.from(atob(content), (byte) => byte.charCodeAt(0));
}

function toPem(label: string, bytes: ArrayBuffer | Uint8Array): string {
  const lines = toBase64(bytes).match(/.{1,64}/g) ?? [];
  return [`-----BEGIN ${label}-----`, ...lines, `-----END ${label}-----`, ''].join('\n');
}

function toBase64(bytes: ArrayBuffer | Uint8Array): string {
  return btoa(String.fromCharCode(...new Uint8Array(bytes)));
}
