import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'app-hls-video',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HlsVideoComponent {
  readonly src = input<string>();
  readonly muted = input<boolean>();
  readonly noFullscreen = input(false);
  readonly controls = input(true);
}
