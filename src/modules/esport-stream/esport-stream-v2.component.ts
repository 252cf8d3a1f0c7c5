import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The live e-sport matches that can be watched, side by side. */
@Component({
  selector: 'esport-stream-v2',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamV2Component {}
