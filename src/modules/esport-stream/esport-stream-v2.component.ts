import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { EsportStreamMarketSelectionsV2Component } from './esport-stream-market-selections-v2.component';
import { EsportStreamV2Updater } from './esport-stream-v2-updater';
import { EsportStreamV2Controller } from './esport-stream-v2.controller';
import { EsportStreamVisualizationMobileComponent } from './esport-stream-visualization-mobile.component';

/** The live e-sport matches that can be watched, side by side. Without any there is nothing. */
@Component({
  selector: 'esport-stream-v2',
  imports: [EsportStreamMarketSelectionsV2Component, EsportStreamVisualizationMobileComponent],
  templateUrl: './esport-stream-v2.component.html',
  styleUrl: './esport-stream-v2.component.scss',
  providers: [provideMatchesEngine(), EsportStreamV2Controller, EsportStreamV2Updater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamV2Component {
  protected readonly streams = toSignal(inject(EsportStreamV2Controller).streamsApi2$);
  /** Whether it is known if there are any. What stands below may wait for that, so as not to be pushed down. */
  readonly isSettled = computed(() => this.streams() !== undefined);
  /** Pictures come from a provider who knows the operator by name. */
  protected readonly hasPictures = !!inject(EnvironmentHelper).environment.abiosgamingWidgetClientName;
  /** Who has scrolled once knows that there is more. */
  protected readonly isScrollIconHidden = signal(false);

  constructor() {
    inject(EsportStreamV2Updater).init();
  }
}
