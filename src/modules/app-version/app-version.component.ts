/*
 * Prepares what the version page shows: the installed and the newest version, the brand and the
 * address of the package. The streams of AppVersionService become signals, and the derived values
 * follow them.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppVersionService } from './app-version.service';
import { getPackageUrl } from './package-url';
import { isGreater } from './version';

/** The page that tells which version is installed, and which is the newest. */
@Component({
  selector: 'app-version',
  templateUrl: './app-version.component.html',
  styles: '.get-app { margin: var(--kv-s3) 0; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppVersionComponent {
  private readonly versions = inject(AppVersionService);
  private readonly edition = inject(EnvironmentHelper);
  /**
   * Undefined until the stream emits, so packageUrl is first computed without a repository.
   */
  private readonly repositoryUrl = toSignal(this.versions.repository$);

  protected readonly brandName = this.edition.environment.brandName;
  /** The store tells its users of new versions itself. */
  protected readonly isAndroidGooglePlay = this.edition.config.app.includes('mobile-android-app-google-play');
  /**
   * With requireSync the stream must emit on subscription, or creating the component throws; in
   * return the signal is never without a first value.
   */
  protected readonly localVersion = toSignal(this.versions.localVersion, { requireSync: true });
  protected readonly currentVersion = toSignal(this.versions.currentVersion, { requireSync: true });
  /**
   * Equal versions offer nothing; only a greater newest version does.
   */
  protected readonly newAppAvailable = computed(() => isGreater(this.currentVersion(), this.localVersion()));
  protected readonly packageUrl = computed(() => getPackageUrl(this.repositoryUrl(), this.edition));
}
