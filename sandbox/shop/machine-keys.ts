import { generateKeyPairSync } from 'node:crypto';
import type { MachineKeys } from '../terminal-host/scripted-terminal';

export interface KeyPair {
  /** PKCS#1, as an edition holds it. */
  readonly privateKey: string;
  /** SubjectPublicKeyInfo, as a machine is mapped with it. */
  readonly publicKey: string;
  /** PKCS#8 in base64, as the scripted host takes it. */
  readonly hostKey: string;
}

const pairs = new Map<string, KeyPair>();

/** The keys of a device. They are made when first needed, and hold for as long as this program runs. */
export function keysOf(device: string): KeyPair {
  const known = pairs.get(device);
  if (known) {
    return known;
  }
  const { privateKey, publicKey } = generateKeyPairSync('rsa', { modulusLength: 1024 });
  const pair = {
    privateKey: privateKey.export({ type: 'pkcs1', format: 'pem' }).toString(),
    publicKey: publicKey.export({ type: 'spki', format: 'pem' }).toString(),
    hostKey: privateKey.export({ type: 'pkcs8', format: 'der' }).toString('base64'),
  };
  pairs.set(device, pair);
  return pair;
}

/** What the scripted host needs of its machines. */
export function hostKeysOf(machines: readonly string[]): MachineKeys {
  return Object.fromEntries(
    machines.map((name) => [name, { privateKey: keysOf(name).hostKey, publicKey: keysOf(name).publicKey }]),
  );
}
