import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

@Component({
  selector: 'inbox-widget',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxWidgetComponent {
  /** Only the number of unread messages, in place of the messages themselves. */
  readonly mobileIndicatorOnly = input(false);
  readonly showIcon = input(true);
  readonly mobile4 = input(false);

  readonly closeMobileMenu = output<void>();
}
