/**
 * Talks with another window of the same origin by messages of JSON text. An incoming action "Resize" runs the
 * subclass's method `externalResize` with the message's data.
 */
export abstract class ExternalCommunicationAbstract {
  protected readonly functionPrefix: string = 'external';
  protected acceptedOrigin = ownOrigin();
  protected readonly listenerFunctionReference = (event: MessageEvent): void => this.listenerFunction(event);

  constructor() {
    this.initListener();
  }

  initListener(): void {
    window.addEventListener('message', this.listenerFunctionReference);
  }

  removeListener(): void {
    window.removeEventListener('message', this.listenerFunctionReference);
  }

  listenerFunction(event: MessageEvent): void {
    if (event.origin !== this.acceptedOrigin || !event.data) {
      return;
    }
    const { action, data } = this.parseRecivedMessage(event.data);
    if (this.hasAction(action)) {
      this.runAction(action, data);
    }
  }

  /** An empty record for anything but the JSON text of an object. */
  parseRecivedMessage(text: unknown): { action?: unknown; data?: unknown } {
    if (typeof text !== 'string') {
      return {};
    }
    try {
      return Object(JSON.parse(text));
    } catch {
      return {};
    }
  }

  hasAction(action: unknown): action is string {
    return typeof action === 'string' && typeof this.member(action) === 'function';
  }

  runAction(action: string, data: unknown): unknown {
    return (this.member(action) as (data: unknown) => unknown).call(this, data);
  }

  prepareMessage(action: string, data?: unknown): string {
    return JSON.stringify({ action, data });
  }

  sendMessage(target: Window, action: string, data?: unknown): void {
    target.postMessage(this.prepareMessage(action, data), ownOrigin());
  }

  private member(action: string): unknown {
    return Reflect.get(this, this.functionPrefix + action);
  }
}

function ownOrigin(): string {
  return `${location.protocol}//${location.host}`;
}
