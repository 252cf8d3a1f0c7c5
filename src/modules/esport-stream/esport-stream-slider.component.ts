import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LateCode } from '@modules/core/loading/late-code';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { EsportStreamEntry, streamIdOf } from './esport-stream-entry';
import { EsportStreamSelectionsComponent } from './esport-stream-selections.component';
import { EsportStreamVisualizationMobileComponent } from './esport-stream-visualization-mobile.component';
import { EsportStreams } from './esport-streams';

const pictureCode = new LateCode(() => import('./esport-stream-visualization-mobile.component'));

/** The live e-sport matches that can be watched, side by side. Without any there is nothing. */
@Component({
  selector: 'esport-stream-slider',
  imports: [EsportStreamSelectionsComponent, EsportStreamVisualizationMobileComponent],
  templateUrl: './esport-stream-slider.component.html',
  styleUrl: './esport-stream-slider.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamSliderComponent {
  protected readonly pictureCode = pictureCode;

  private readonly router = inject(Router);
  private readonly environment = inject(EnvironmentHelper).environment;

  protected readonly streams = inject(EsportStreams).streams;
  /** The second generation's pictures come from a provider who knows the operator by name. */
  protected readonly hasPictures = !this.environment.api2Enabled || !!this.environment.abiosgamingWidgetClientName;
  /** Who has scrolled once knows that there is more. */
  protected readonly isScrollIconHidden = signal(false);
  private readonly canLockScreen = toSignal(inject(FullscreenService).isFullscreenLockAvailable$);

  protected readonly streamIdOf = streamIdOf;

  /** Where the phone can be held on its side. */
  protected hasScenicView({ match }: EsportStreamEntry): boolean {
    return !!match && !!this.canLockScreen();
  }

  protected openScenicView(stream: EsportStreamEntry): void {
    const queryParams = { source: this.router.url };
    void this.router.navigate(['/br/visao-panoramica-mobile', streamIdOf(stream)], { queryParams });
  }
}
