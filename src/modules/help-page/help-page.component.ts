import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'help-page',
  template: '<h1 class="page-title">Ajuda</h1>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpPageComponent {}
