import { vi } from 'vitest';

/** The app's end of a websocket; the test plays the server. */
export class FakeWebSocket {
  static readonly OPEN = 1;

  readyState = 0;
  /** The messages that the app has sent. */
  readonly sent: unknown[] = [];
  onopen?: (() => void) | null;
  onmessage?: ((event: { data: string }) => void) | null;
  onclose?: (() => void) | null;

  private constructor(readonly address: string) {}

  /** Takes the place of the browser's websocket, and returns the list of all that the app makes from now on. */
  static install(): FakeWebSocket[] {
    const made: FakeWebSocket[] = [];
    vi.stubGlobal(
      'WebSocket',
      class extends FakeWebSocket {
        constructor(address: string) {
          super(address);
          made.push(this);
        }
      },
    );
    return made;
  }

  accept(): void {
    this.readyState = FakeWebSocket.OPEN;
    this.onopen?.();
  }

  /** Takes a message, or the text of a frame. */
  receive(message: object | string): void {
    this.onmessage?.({ data: typeof message === 'string' ? message : JSON.stringify(message) });
  }

  /** The end of the connection, with or without a close frame. */
  drop(): void {
    this.readyState = 3;
    this.onclose?.();
  }

  send(text: string): void {
    if (this.readyState === FakeWebSocket.OPEN) {
      this.sent.push(JSON.parse(text));
    }
  }

  close(): void {
    this.readyState = 2;
    setTimeout(() => this.drop());
  }
}
