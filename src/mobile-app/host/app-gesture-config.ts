import { DOCUMENT, ErrorHandler, Injectable, inject } from '@angular/core';
import { EventManagerPlugin } from '@angular/platform-browser';
import { GestureEvent, GestureName, followGestures } from './gestures';

/**
 * What the browser itself may still do with a finger on an element that listens: scroll the page up and down under a
 * swipe, and in every direction under two fingers.
 */
const TOUCH_ACTIONS: Readonly<Record<GestureName, string>> = {
  swipeleft: 'pan-y',
  swiperight: 'pan-y',
  pinch: 'pan-x pan-y',
  rotate: 'pan-x pan-y',
};

/**
 * Touch gestures as events of any element: "swipeleft", "swiperight", "pinch" and "rotate". The element's attribute
 * "data-hammer-options" may name another touch action: { "touchAction": "pan-y" }.
 */
@Injectable()
export class AppGestureConfig extends EventManagerPlugin {
  private readonly errorHandler = inject(ErrorHandler);

  constructor() {
    super(inject(DOCUMENT));
  }

  override supports(eventName: string): boolean {
    return Object.hasOwn(TOUCH_ACTIONS, eventName);
  }

  override addEventListener(
    element: HTMLElement,
    eventName: string,
    handler: (event: GestureEvent) => unknown,
  ): () => void {
    element.style.touchAction = this.touchActionOf(element) ?? TOUCH_ACTIONS[eventName as GestureName];
    return followGestures(element, (gesture) => {
      if (gesture.type === eventName) {
        handler(gesture);
      }
    });
  }

  private touchActionOf(element: HTMLElement): string | undefined {
    const text = element.getAttribute('data-hammer-options');
    try {
      const options = JSON.parse(text ?? '{}') as { touchAction?: string } | null;
      return options?.touchAction;
    } catch (error) {
      this.errorHandler.handleError(error);
      return undefined;
    }
  }
}
