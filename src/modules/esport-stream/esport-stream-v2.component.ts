import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EsportStreamSliderComponent } from './esport-stream-slider.component';
import { provideEsportStreamsV2 } from './esport-stream-v2.controller';
import { EsportStreams } from './esport-streams';

/** The e-sport streams of the second generation. */
@Component({
  selector: 'esport-stream-v2',
  imports: [EsportStreamSliderComponent],
  template: '<esport-stream-slider />',
  providers: [provideEsportStreamsV2()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamV2Component {
  private readonly streams = inject(EsportStreams).streams;
  /** Whether it is known if there are any. What stands below may wait for that, so as not to be pushed down. */
  readonly isSettled = computed(() => this.streams() !== undefined);
}
