import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'scenic-view-header-buttons',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScenicViewHeaderButtonsComponent {}
