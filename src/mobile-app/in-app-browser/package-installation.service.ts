/*
 * Takes a package address through check, download, saving and installation, one step after
 * another, and publishes the state in signals for the page. The private steps throw on failure,
 * and the public method turns that into an error text, so its caller gets no rejection. One
 * AbortController covers a whole run; a newer call or the end of the page aborts it.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { readRemoteAppVersion } from '@modules/app-version/remote-app-version';
import { RemoteConfigService } from '@modules/core/remote-config/remote-config.service';
import { RemoteConfigKey } from '@modules/shared/enums/remote-config-key.enum';
import { InAppBrowserService } from '@modules/shared/phone-bridge/in-app-browser.service';
import { isTrustedPackageAddress } from './package-address';
import { installPackage, readBlobFromResponse, writeToFile } from './package-file';

/** Downloads the app's own package and hands it to the phone. It works for one page and ends with it. */
@Injectable()
export class PackageInstallationService {
  private readonly edition = inject(EnvironmentHelper);
  private readonly remoteConfig = inject(RemoteConfigService);
  private readonly inAppBrowser = inject(InAppBrowserService);
  private current?: AbortController;

  readonly isDownloading = signal(false);
  readonly isSaving = signal(false);
  /** Of the present phase. */
  readonly progressPercent = signal(0);
  readonly error = signal('');
  /** The phone has the package, or something went wrong. */
  readonly hasEnded = signal(false);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.current?.abort());
  }

  /** Takes the place of an earlier download. */
  async downloadAndInstallAPK(url: string): Promise<void> {
    this.current?.abort();
    this.current = new AbortController();
    // Kept locally, because a newer call replaces the field while this run is still waiting.
    const { signal } = this.current;
    this.error.set('');
    this.isSaving.set(false);
    this.hasEnded.set(false);
    try {
      await this.run(url, signal);
    } catch (error) {
      // An aborted run leaves error and hasEnded alone: they may already belong to its successor.
      if (signal.aborted) {
        return;
      }
      console.error('Error: ', error);
      this.error.set(error instanceof Error ? error.message : String(error));
    }
    this.hasEnded.set(true);
  }

  private async run(url: string, signal: AbortSignal): Promise<void> {
    const fileName = `${this.edition.config.brand}.apk`;
    const report = (percent: number): void => this.progressPercent.set(percent);

    const response = await this.fetchPackage(url, signal);
    this.isDownloading.set(true);
    const chunks = await readBlobFromResponse(response, report);
    this.isDownloading.set(false);

    // Saving counts from 0 again. With 25 chunks, written ten at a time, it reports 0, 40 and 80;
    // 100 follows only after the installer has returned.
    report(0);
    this.isSaving.set(true);
    await writeToFile(fileName, chunks, report, signal);

    // Writing checks the signal before each batch only, so an abort during the last one is noticed
    // here, before the phone is asked to install.
    signal.throwIfAborted();
    await installPackage(fileName);
    report(100);
    this.inAppBrowser.beforeInstallation$.next();
  }

  private async fetchPackage(url: string, signal: AbortSignal): Promise<Response> {
    this.refuseStranger(url);
    const response = await fetch(url, { signal });
    // A known host may have sent the request on.
    this.refuseStranger(response.url);
    // fetch doesn't reject on a status such as 404, and without this check the error page would be
    // saved as the package.
    if (!response.ok) {
      throw new Error(`O download falhou: ${response.status}`);
    }
    return response;
  }

  private refuseStranger(url: string): void {
    const { environment } = this.edition;
    const remoteVersion = readRemoteAppVersion(this.remoteConfig.getValue(RemoteConfigKey.androidAppVersion));
    const knownAddresses = [
      remoteVersion?.repositoryUrl ?? '',
      environment.sftpRepositoryUrl,
      environment.baseUrl.web,
      environment.baseUrl.mobile,
      this.edition.resolveAssetSrcProdApi(),
    ];
    // The host must match one of these exactly, port included; the path plays no part.
    if (!isTrustedPackageAddress(url, knownAddresses)) {
      throw new Error('O endereço do pacote não é conhecido.');
    }
  }
}
