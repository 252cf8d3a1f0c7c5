/*
 * Starts the chat as soon as its parameters are known, and shows a button once the chat is ready.
 * Parameters go from the `help` input to `LiveAgentChat`; readiness comes back through
 * `isVisible$` of `LiveAgentService`, which also passes on the click.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { filter, take } from 'rxjs';
import { Help } from './help';
import { LiveAgentChat } from './live-agent-chat';
import { LiveAgentService } from './live-agent.service';

/** Begins the live chat, and opens it. */
@Component({
  selector: 'chat-online-v2',
  imports: [ZvkIconComponent],
  template: `
    @if (isVisible()) {
      <button type="button" class="btn btn--quiet btn--with-icon" (click)="onOpen()">
        <zvk-icon name="chat" />
        <span>chat online</span>
      </button>
    }
  `,
  styleUrl: './chat-online-v2.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatOnlineV2Component {
  /** The editors' file, once it has come and the visitor may chat. */
  readonly help = input<Help | null>();

  private readonly agent = inject(LiveAgentService);
  private readonly chat = inject(LiveAgentChat);

  protected readonly isVisible = toSignal(this.agent.isVisible$);

  constructor() {
    // Only the first filled value counts, so a later change of the input doesn't start the chat
    // again.
    toObservable(this.help)
      .pipe(filter(isFilled), take(1), takeUntilDestroyed())
      .subscribe(({ chatScriptUrl, chatId, loggedInChatId }) => {
        // The parameters come first, because `begin` may load the script from their address at
        // once.
        this.chat.setChatParams(chatScriptUrl, chatId, loggedInChatId);
        this.chat.begin();
      });
  }

  protected onOpen(): void {
    this.agent.openChatWidget();
  }
}
