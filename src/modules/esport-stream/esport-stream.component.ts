import { ChangeDetectionStrategy, Component, computed, effect, inject, output } from '@angular/core';
import { EsportStreamSliderComponent } from './esport-stream-slider.component';
import { provideEsportStreams } from './esport-stream.controller';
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
  /** There is something to watch. */
  readonly found = output<void>();
  readonly isSettled = computed(() => this.streams() !== undefined);

  constructor() {
    effect(() => {
      if (this.streams()?.length) {
        this.found.emit();
      }
    });
  }
}
