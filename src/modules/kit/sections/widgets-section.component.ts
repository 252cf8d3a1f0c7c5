import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { Match } from '@modules/shared/models/match';
import { MatchTvStreamApi2 } from '@modules/shared/models/match-tv-stream-api2';
import { BgVideoStreamDirective } from '@modules/shared/widgets/bg-video-stream.directive';
import { StatscoreWidgetsDirective } from '@modules/shared/widgets/statscore-widgets.directive';
import { KitExampleComponent } from '../kit-example.component';

/** The widgets and the player of outside companies. */
@Component({
  selector: 'widgets-section',
  imports: [BgVideoStreamDirective, KitExampleComponent, StatscoreWidgetsDirective],
  template: `
    <button type="button" class="btn btn--quiet" (click)="isOpen.set(!isOpen())">
      {{ isOpen() ? 'Fechar' : 'Abrir' }}
    </button>
    @if (isOpen()) {
      <kit-example class="is-wide" name="estatísticas"><div statscoreWidgets [match]="match"></div></kit-example>
      <kit-example class="is-wide" name="vídeo ao vivo"><div bgVideoStream [config]="stream"></div></kit-example>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetsSectionComponent {
  protected readonly isOpen = signal(false);
  protected readonly match = new Match({ id: -1, isLive: true, livescoreproId: '4711' });
  protected readonly stream = [
    new MatchTvStreamApi2('bg', undefined, { hls: { url: 'https://video.example/4711.m3u8' } }),
    'bg:4711',
  ] as const;
}
