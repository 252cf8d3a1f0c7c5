import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'mobile-bottom-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileBottomModalComponent {}
