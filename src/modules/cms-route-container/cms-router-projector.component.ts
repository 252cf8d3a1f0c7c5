import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cms-router-projector',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsRouterProjectorComponent {}
