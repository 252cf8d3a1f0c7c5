/*
 * Shows the offered version with a link to fetch it and a button that closes the bar. Version and
 * address come from AppVersionModalService and are read once, when the component is created, so
 * the service must have finished its remote check by then. Closing records the version as
 * dismissed and leaves the modal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BodyClass } from '@modules/shared/directives/body-class';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AppVersionModalService } from './app-version-modal.service';
import { getPackageUrl } from './package-url';

/** The bar that offers a newer version of the app. */
@Component({
  selector: 'app-update-modal',
  imports: [ZvkIconComponent],
  template: `
    <aside class="header-bar info-banner">
      <img src="assets/icons/icon.svg" alt="" width="32" height="32" />
      <p>
        Atualizar o aplicativo
        <small>Versão disponível {{ version }}</small>
      </p>
      <a class="text-link" [attr.href]="url">Atualizar</a>
      <button type="button" class="btn-icon" aria-label="Fechar" (click)="onCancel()"><zvk-icon name="close" /></button>
    </aside>
  `,
  styles: `
    .text-link {
      line-height: var(--kv-touch);
    }
    small {
      display: block;
      font: var(--kv-type-small);
      color: var(--kv-ink-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@BodyClass(['has-header-bar'])
export class AppUpdateModalComponent {
  private readonly updates = inject(AppVersionModalService);
  private readonly navigation = inject(NavigationService);

  /**
   * Empty if the service has accepted no remote version by now; a later change wouldn't show.
   */
  protected readonly version = this.updates.getCurrentVersion();
  /** The store has no page for every language: the link then leads nowhere. */
  protected readonly url = this.updates.isAndroidSFTP
    ? getPackageUrl(this.updates.getRepositoryUrl(), inject(EnvironmentHelper))
    : this.updates.getRepositoryUrl();

  /**
   * Only this button stores a dismissal. Following the link stores none, so the offer can return
   * at the next start if the update wasn't installed.
   */
  onCancel(): void {
    this.updates.cacheCurrentVersion();
    void this.navigation.navigateToClosedModal();
  }
}
