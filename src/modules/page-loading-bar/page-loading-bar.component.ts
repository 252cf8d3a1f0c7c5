import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'page-loading-bar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageLoadingBarComponent {}
