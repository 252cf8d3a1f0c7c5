import { Observable, Subject } from 'rxjs';
import '../terminal-host';
import { TopDisplayMessage } from './top-display-message';

/** The host's line to the other screen. It bears plain ASCII only, so each text travels escaped. */
export class TopDisplayTransceiver {
  private readonly received$ = new Subject<TopDisplayMessage>();
  readonly message: Observable<TopDisplayMessage> = this.received$.asObservable();

  constructor() {
    window.onTerminalMessage = (_source, text) => {
      const message = text ? decode(text) : undefined;
      if (message) {
        this.received$.next(message);
      }
    };
  }

  send(message: TopDisplayMessage): void {
    window.TerminalSendMessage?.(0, escape(JSON.stringify(message.serialize())));
  }
}

/** Nothing comes of a text that no screen has sent. */
function decode(text: string): TopDisplayMessage | undefined {
  try {
    return TopDisplayMessage.deserialize(JSON.parse(unescape(text)));
  } catch {
    return undefined;
  }
}
