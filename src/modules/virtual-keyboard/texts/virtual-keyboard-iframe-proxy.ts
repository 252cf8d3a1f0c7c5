import { noop } from 'rxjs';
import { KeyboardTarget } from '../keyboard-target';

/** Stands for an input inside a frame, which it reaches by messages. Only the page that has asked may receive them. */
export class VirtualKeyboardIframeProxy implements KeyboardTarget {
  value = '';
  readonly selectionStart = 0;
  // The frame looks after its input itself.
  readonly focus = noop;
  readonly blur = noop;
  readonly setAttribute = noop;
  readonly removeAttribute = noop;
  readonly dispatchEvent = noop;
  readonly setSelectionRange = noop;
  private readonly source: MessageEventSource | null;
  private readonly targetOrigin: string;

  constructor({ source, origin }: MessageEvent) {
    this.source = source;
    this.targetOrigin = origin;
  }

  sendChar(character: string): void {
    this.post('characterPressed', { character });
  }

  deleteCharacter(): void {
    this.post('backspace');
  }

  close(): void {
    this.post('close');
  }

  clear(): void {
    this.post('clear');
  }

  left(): void {
    this.post('left');
  }

  right(): void {
    this.post('right');
  }

  setValue(value: string): void {
    this.post('value', { value });
  }

  getAttribute(): string {
    return 'text';
  }

  hasAttribute(): boolean {
    return true;
  }

  private post(action: string, data?: object): void {
    this.source?.postMessage({ action, ...(data && { data }) }, { targetOrigin: this.targetOrigin });
  }
}
