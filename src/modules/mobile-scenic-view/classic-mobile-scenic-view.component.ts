import { ChangeDetectionStrategy, Component } from '@angular/core';
import { provideEsportStreams } from '@modules/esport-stream/esport-stream.controller';
import { MobileScenicViewComponent } from './mobile-scenic-view.component';

/** The full screen for streams of the first generation. */
@Component({
  selector: 'classic-mobile-scenic-view',
  imports: [MobileScenicViewComponent],
  template: '<mobile-scenic-view />',
  providers: [provideEsportStreams()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClassicMobileScenicViewComponent {}
