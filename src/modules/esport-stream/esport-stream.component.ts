import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { provideEsportStreams } from './esport-stream.controller';
import { EsportStreamSliderComponent } from './esport-stream-slider.component';
import { EsportStreams } from './esport-streams';

/** The e-sport streams of the first generation. */
@Component({
  selector: 'esport-stream',
  imports: [EsportStreamSliderComponent],
  template: '<esport-stream-slider />',
  providers: [provideEsportStreams()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamComponent {
  private readonly streams = inject(EsportStreams).streams;
  readonly isSettled = computed(() => this.streams() !== undefined);

  constructor() {
    // Browsers grant the full screen only soon after a press: the page that takes it must be there by then.
    effect(() => {
      if (this.streams()?.length) {
        void import('@modules/mobile-scenic-view/classic-mobile-scenic-view.component');
      }
    });
  }
}
