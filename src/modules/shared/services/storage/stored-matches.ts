import { inject } from '@angular/core';
import { LocalStorageNamespace } from './local-storage-namespace.enum';
import { LocalStorageService } from './local-storage.service';

const KEPT_MILLISECONDS = 6 * 3_600_000;

/** Live matches that the user has put together for one view. The device keeps them for some hours. */
export class StoredMatches {
  private readonly storage = inject(LocalStorageService);

  constructor(private readonly namespace: LocalStorageNamespace) {}

  /** The ids, joined by ","; an empty text when there are none, or when they are too old. */
  read(): string {
    const lastUpdate = this.storage.getValue<string | Date>(this.namespace, 'last_update');
    const age = Date.now() - new Date(lastUpdate ?? NaN).getTime();
    if (age < KEPT_MILLISECONDS) {
      return String(this.storage.getValue(this.namespace, 'matches') ?? '');
    }
    this.forget();
    return '';
  }

  keep(ids: readonly (number | string)[]): void {
    this.storage.updateLocalStorage(this.namespace, { matches: ids.join(','), last_update: new Date() });
  }

  forget(): void {
    this.storage.clearLocalStorage(this.namespace);
  }
}
