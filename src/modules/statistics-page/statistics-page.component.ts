import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BodyClass } from '@modules/shared/directives/body-class';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';

/** The operator's site with the statistics of all sports. */
@BodyClass(['app-mobile-statistic-page'])
@Component({
  selector: 'statistics-page',
  imports: [PreloaderComponent, SafeUrlPipe],
  template: `
    <div class="sb-title"><h1 class="page-title">Estatísticas</h1></div>
    <iframe
      title="Estatísticas"
      [class.is-loading]="!isContentLoaded()"
      [src]="address | safeUrl"
      (load)="isContentLoaded.set(true)"
    ></iframe>
    <preloader [isLoading]="!isContentLoaded()" />
  `,
  styleUrl: './statistics-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatisticsPageComponent {
  private readonly settings = inject(EnvironmentHelper);

  /** In the language of the app. */
  protected readonly address = this.settings.environment.mobileApp.statisticsUrl.replace(
    'br',
    this.settings.config.locale,
  );
  protected readonly isContentLoaded = signal(false);
}
