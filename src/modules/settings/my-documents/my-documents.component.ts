import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Which documents are asked for, and how each stands. */
@Component({
  selector: 'my-documents',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsComponent {}
