import { Directive, ElementRef, inject, input, output } from '@angular/core';

/** Hands on the window messages that come from its frame, and from no other window. */
@Directive({ selector: 'iframe[iframeCommunicator]', host: { '(window:message)': 'onMessage($event)' } })
export class IframeCommunicatorDirective {
  /** The frame sends JSON texts; anything else is ignored. */
  readonly doParseJson = input(false);
  readonly iframeCommunicator = output<unknown>();

  private readonly frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;

  protected onMessage({ source, data }: MessageEvent<unknown>): void {
    if (source && source === this.frame.contentWindow) {
      const message = this.doParseJson() ? parse(data) : data;
      if (message !== undefined) {
        this.iframeCommunicator.emit(message);
      }
    }
  }
}

function parse(text: unknown): unknown {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
}
