import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { InboxMessage } from './inbox-message';
import { InboxService } from './inbox.service';
import { plainText } from './plain-text';

/** What is new in the inbox: the number of unread messages, or a card for each. Nothing while nobody is signed in. */
@Component({
  selector: 'inbox-widget',
  imports: [RouterLink, ZvkIconComponent],
  templateUrl: './inbox-widget.component.html',
  styleUrl: './inbox-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxWidgetComponent {
  /** Only the number of unread messages, in place of the messages themselves. */
  readonly mobileIndicatorOnly = input(false);
  readonly showIcon = input(true);
  readonly mobile4 = input(false);

  readonly closeMobileMenu = output<void>();

  private readonly inbox = inject(InboxService);
  private readonly opened = signal<readonly InboxMessage[]>([]);

  protected readonly news = toSignal(this.inbox.news$);
  protected readonly messagesUnreadCount = toSignal(this.inbox.getInboxUnreadMessages());
  protected readonly messageNotReaded = computed(() =>
    (this.news()?.results ?? [])
      .filter((message) => message.is_unread === true && !this.opened().includes(message))
      .map((message) => ({ message, text: plainText(message.text) })),
  );

  protected open(message: InboxMessage): void {
    this.opened.update((opened) => [...opened, message]);
    this.inbox.countAsRead();
    this.closeMobileMenu.emit();
  }
}
