import { ChangeDetectionStrategy, Component } from '@angular/core';

/** One message in a dialog. */
@Component({
  selector: 'inbox-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxModalComponent {}
