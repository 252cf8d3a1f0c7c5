import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MyDocumentsComponent } from './my-documents.component';

/** The same page at the phone's address, which the phone app also opens in the browser. */
@Component({
  selector: 'my-documents-mobile',
  imports: [MyDocumentsComponent],
  template: '<my-documents />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsMobileComponent {}
