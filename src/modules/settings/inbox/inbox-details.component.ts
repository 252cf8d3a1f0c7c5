import { ChangeDetectionStrategy, Component } from '@angular/core';

/** One message. */
@Component({
  selector: 'inbox-details',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxDetailsComponent {}
