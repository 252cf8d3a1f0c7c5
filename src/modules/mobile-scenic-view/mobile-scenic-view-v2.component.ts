import { ChangeDetectionStrategy, Component } from '@angular/core';
import { provideEsportStreamsV2 } from '@modules/esport-stream/esport-stream-v2.controller';
import { MobileScenicViewComponent } from './mobile-scenic-view.component';

/** The full screen for streams of the second generation. */
@Component({
  selector: 'mobile-scenic-view-v2',
  imports: [MobileScenicViewComponent],
  template: '<mobile-scenic-view />',
  providers: [provideEsportStreamsV2()],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileScenicViewV2Component {}
