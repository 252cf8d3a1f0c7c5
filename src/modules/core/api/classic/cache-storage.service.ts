import { Injectable } from '@angular/core';

const STORE = 'cache-storage-service';

/** Answers that outlive the app, in the device's own store. */
@Injectable({ providedIn: 'root' })
export class CacheStorageService {
  /** Asks the address again and keeps the answer, unless it is a failure. */
  async cache(address: string, options: RequestInit): Promise<void> {
    const store = await this.open();
    const response = await fetch(address, options);
    if (response.ok) {
      await store.put(address, response);
    }
  }

  /** The kept answer. Fails when there is none. */
  async search<Answer>(address: string): Promise<Answer> {
    const store = await this.open();
    const response = await store.match(address);
    if (!response) {
      throw new Error(`Nothing is kept of ${address}`);
    }
    return (await response.json()) as Answer;
  }

  private async open(): Promise<Cache> {
    if (!('caches' in globalThis)) {
      throw new Error('Browser not support cache API');
    }
    return caches.open(STORE);
  }
}
