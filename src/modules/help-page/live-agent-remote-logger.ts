import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';

/** Who opened the chat, and as whom the provider knows them. */
export interface ChatRecord {
  readonly cookies: readonly string[];
  readonly date: string;
  /** Left out until it is known. */
  readonly isLoggedIn?: boolean;
  readonly deviceType: string;
  readonly logVersion: 'v1';
  /** JSON, percent-encoded. */
  readonly userDetails?: string;
  /** Of the phone app. */
  readonly appVersion?: string;
}

/** Tells the operator that somebody opened the chat. */
@Injectable({ providedIn: 'root' })
export class LiveAgentRemoteLogger {
  private readonly document = inject(DOCUMENT);
  private readonly http = inject(HttpClient);
  private readonly edition = inject(EnvironmentHelper);

  log(record: ChatRecord): void {
    const { config, environment } = this.edition;
    const isStoreApp = MobileGuardService.isMobileAppIOS() || config.app.includes('mobile-android-app-google-play');
    if (environment.chatLogUrl && config.traits.logsChats && !isStoreApp) {
      this.http
        .post(`${environment.chatLogUrl}addCustomLog`, record, { headers: { 'Content-Type': 'application/json' } })
        .subscribe({
          next: (answer) => console.log('CustomLogger:', answer),
          error: (error: unknown) =>
            console.log('CustomLogger:', error instanceof HttpErrorResponse ? error.error : error),
        });
    }
  }

  getLACookies(): string[] {
    return this.document.cookie.split('; ').filter((cookie) => cookie.startsWith('LaUserDetails'));
  }
}
