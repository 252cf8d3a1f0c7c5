import { Injectable } from '@angular/core';

const DATABASE = 'device-keys';
const STORE = 'keys';
const KEY = 'pin';

/**
 * The key that seals what a PIN opens. It is made once for this browser, which uses it but hands it to nobody: a copy of
 * the page's storage opens nothing elsewhere.
 */
@Injectable({ providedIn: 'root' })
export class DeviceKey {
  /** Pages without a secure connection have no such keys. */
  readonly isSupported = !!globalThis.indexedDB && !!globalThis.crypto?.subtle;

  private key?: Promise<CryptoKey>;

  get(): Promise<CryptoKey> {
    this.key ??= this.load().catch((error: unknown) => {
      this.key = undefined;
      throw error;
    });
    return this.key;
  }

  private async load(): Promise<CryptoKey> {
    const database = await this.open();
    try {
      return (await this.read(database)) ?? (await this.make(database));
    } finally {
      database.close();
    }
  }

  private async open(): Promise<IDBDatabase> {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    return answer(request);
  }

  private read(database: IDBDatabase): Promise<CryptoKey | undefined> {
    return answer<CryptoKey | undefined>(database.transaction(STORE).objectStore(STORE).get(KEY));
  }

  /** Another window may have made one meanwhile: that one stays. */
  private async make(database: IDBDatabase): Promise<CryptoKey> {
    const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    const store = database.transaction(STORE, 'readwrite').objectStore(STORE);
    const kept = await answer<CryptoKey | undefined>(store.get(KEY));
    if (kept) {
      return kept;
    }
    await answer(store.put(key, KEY));
    return key;
  }
}

function answer<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The device keeps no keys.'));
  });
}
