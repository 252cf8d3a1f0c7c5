import { DOCUMENT, Injectable, inject } from '@angular/core';
import { EventManagerPlugin } from '@angular/platform-browser';

type ScrollHandler = (event: Event) => unknown;

/**
 * The event "scroll-outside-ngzone": scrolling that waits for no listener. One in a template still marks its view to be
 * checked; where that is too much, listen through the `Renderer2`.
 */
@Injectable()
export class ZoneFreeScrollEventPlugin extends EventManagerPlugin {
  static readonly EVENT_NAME = 'scroll-outside-ngzone';

  constructor() {
    super(inject(DOCUMENT));
  }

  override supports(eventName: string): boolean {
    return eventName === ZoneFreeScrollEventPlugin.EVENT_NAME;
  }

  override addEventListener(target: EventTarget, _eventName: string, handler: ScrollHandler): () => void {
    target.addEventListener('scroll', handler, { passive: true });
    return () => target.removeEventListener('scroll', handler);
  }
}
