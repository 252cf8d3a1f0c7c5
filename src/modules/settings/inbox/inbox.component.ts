import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The operator's messages. */
@Component({
  selector: 'inbox',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxComponent {}
