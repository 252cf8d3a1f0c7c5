import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The same on the phone. */
@Component({
  selector: 'my-documents-mobile',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsMobileComponent {}
