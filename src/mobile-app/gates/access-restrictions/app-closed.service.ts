/*
 * Asks for the remote value at the start and at each return to the foreground, and turns it into a
 * yes or no for this device. The record itself goes out separately, for the view that explains the
 * closing.
 */
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { BehaviorSubject, switchMap } from 'rxjs';
import { AppClosedRecord, readAppClosedRecord } from './app-closed-record';
import { whenInForeground } from './when-in-foreground';

/** The gate that the operator closes for good, by a remote value. */
@Injectable({ providedIn: 'root' })
export class AppClosedService {
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly isAndroid = MobileGuardService.isAndroid();

  /**
   * Undefined means not decided yet, which is different from false, the decision to stay open.
   */
  readonly blockApp$ = new BehaviorSubject<boolean | undefined>(undefined);
  /** What closed the app last. */
  readonly viewContent$ = new BehaviorSubject<AppClosedRecord>({});

  constructor() {
    // Each return drops the previous wait and subscribes afresh. The value is read after
    // fetchedAndActivated$ emits, not before.
    whenInForeground()
      .pipe(
        switchMap(() => this.remoteConfig.fetchedAndActivated$),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.blockApp(this.remoteConfig.getValue(RemoteConfigKey.mobileAppAccessRestrictions)));
  }

  /**
   * An absent or unreadable value yields no record and so opens the app. On Android,
   * {"enabled":true,"platform":"ios"} also gives false.
   */
  blockApp(value: string | undefined): void {
    const record = readAppClosedRecord(value, this.isAndroid);
    // The content goes out before the flag, so it is there when the view appears. When the app
    // opens again, the last record is kept.
    if (record) {
      this.viewContent$.next(record);
    }
    this.blockApp$.next(!!record);
  }
}
