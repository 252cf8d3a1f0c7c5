import { inject, Injectable } from '@angular/core';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { BehaviorSubject } from 'rxjs';
import { REMOTE_CONFIG_CLIENT } from './remote-config-client';
import { activateRemoteConfig, cacheRemoteConfig, getRemoteConfigValue } from './remote-config-value';

/** Values that the operator changes without a new release. They are fetched once, when the service is created. */
@Injectable({ providedIn: 'root' })
export class RemoteConfigService {
  private readonly fetchValues = inject(REMOTE_CONFIG_CLIENT);

  /** Stays false in a run whose fetch failed: readers then have the values of the last run. */
  readonly fetchedAndActivated$ = new BehaviorSubject(false);

  constructor() {
    this.fetchAndActivate().then(
      () => this.handleRemoteConfig(),
      () => undefined,
    );
  }

  getValue(key: RemoteConfigKey): string | undefined {
    return getRemoteConfigValue(key);
  }

  private async fetchAndActivate(): Promise<void> {
    activateRemoteConfig(await this.fetchValues());
  }

  private handleRemoteConfig(): void {
    cacheRemoteConfig();
    this.fetchedAndActivated$.next(true);
  }
}
