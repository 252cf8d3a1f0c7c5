import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PagePlaceholderComponent } from '@modules/shared/placeholder/page-placeholder.component';

@Component({
  selector: 'external-page',
  imports: [PagePlaceholderComponent],
  template: '<page-placeholder />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalPageComponent {}
