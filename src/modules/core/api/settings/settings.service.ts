import { Injectable } from '@angular/core';
import { Config } from '@modules/shared/helpers/config';
import { catchError, firstValueFrom, Observable, ReplaySubject, timer } from 'rxjs';
import { BaseApiService } from '../base/base-api.service';
import '../terminal/terminal-host';
import { SystemSettings } from './system-settings';

/** Nobody can do without the settings: after a failure they are asked for again so much later. */
const RETRY_TIME = 5000;

/** The operator's settings: asked for once, then at hand. */
@Injectable({ providedIn: 'root' })
export class SettingsService extends BaseApiService {
  protected override readonly url = `${this.systemUrl}${Config.BASE_API_SYSTEM_URL}settings/`;

  settings?: SystemSettings;
  settingsLoaded = false;
  /** The request under way or made last. It fails with the request; `getSettings` then makes a new one. */
  requestPromise?: Promise<SystemSettings>;
  readonly settingsLoadedSubject$ = new ReplaySubject<true>();
  readonly bgBetbuilderIframeSrc$ = new ReplaySubject<string>(1);

  get terminalSerialNumber(): string {
    return window.TerminalSerialNumber?.() ?? '';
  }

  /** Waits for as long as the server has no answer. */
  async getSettings(force = false): Promise<SystemSettings> {
    if (this.settings && !force) {
      return this.settings;
    }
    if (force) {
      this.requestPromise = undefined;
    }
    return this.takeSettings(await this.waitForAnswer());
  }

  getSettingsLoaded(): Observable<true> {
    return this.settingsLoadedSubject$.asObservable();
  }

  getBetbuilderIframeSrc(): Observable<string> {
    return this.bgBetbuilderIframeSrc$.asObservable();
  }

  private async waitForAnswer(): Promise<SystemSettings> {
    const request = (this.requestPromise ??= this.requestSettings());
    try {
      const settings = await request;
      // A forced request may have left meanwhile: its answer is the newer one.
      return this.requestPromise === request ? settings : this.waitForAnswer();
    } catch {
      if (this.requestPromise === request) {
        this.requestPromise = undefined;
      }
      await firstValueFrom(timer(RETRY_TIME));
      return this.waitForAnswer();
    }
  }

  private requestSettings(): Promise<SystemSettings> {
    const headers = { ...this.headers, 'X-Terminal-Name': this.terminalSerialNumber };
    return firstValueFrom(
      this.http
        .get<SystemSettings>(this.url, { headers, withCredentials: true })
        .pipe(catchError((error: unknown) => this.handlerErrorRx(error))),
    );
  }

  private takeSettings(settings: SystemSettings): SystemSettings {
    this.settings = settings;
    this.settingsLoaded = true;
    this.settingsLoadedSubject$.next(true);
    const betbuilder = settings.integrations?.bgBetbuilder;
    if (betbuilder) {
      this.bgBetbuilderIframeSrc$.next(betbuilder.baseUrl);
    }
    return settings;
  }
}
