export type GestureName = 'swipeleft' | 'swiperight' | 'pinch' | 'rotate';

export interface GestureEvent {
  readonly type: GestureName;
  /** The element touched, which may lie deep inside the one that listens. */
  readonly target: EventTarget | null;
  /** How far apart the two fingers are, against the beginning of the gesture. */
  readonly scale: number;
  /** How far the two fingers have turned since the beginning of the gesture, in degrees. */
  readonly rotation: number;
  preventDefault(): void;
}

/** The first and the latest event of one finger. */
interface Touch {
  readonly from: PointerEvent;
  to: PointerEvent;
}

const MIN_SWIPE_DISTANCE = 30;
/** In pixels a millisecond; a slower move is a drag. */
const MIN_SWIPE_SPEED = 0.3;

/** Reports the gestures made on the element, until the returned function is called. */
export function followGestures(element: HTMLElement, report: (gesture: GestureEvent) => void): () => void {
  const touches = new Map<number, Touch>();
  let mostFingers = 0;
  let touched: AbortController | undefined;

  function onDown(event: PointerEvent): void {
    if (event.button !== 0) {
      return;
    }
    touches.set(event.pointerId, { from: event, to: event });
    mostFingers = Math.max(mostFingers, touches.size);
    if (!touched) {
      // On the document, since the touched element may be taken away meanwhile.
      touched = new AbortController();
      const { signal } = touched;
      document.addEventListener('pointermove', onMove, { signal });
      document.addEventListener('pointerup', onUp, { signal });
      document.addEventListener('pointercancel', onEnd, { signal });
    }
  }

  function onMove(event: PointerEvent): void {
    const touch = touches.get(event.pointerId);
    if (!touch) {
      return;
    }
    touch.to = event;
    const [first, second] = [...touches.values()];
    if (first && second) {
      const scale = distance(first.to, second.to) / distance(first.from, second.from);
      const rotation = halfTurns(angle(first.to, second.to) - angle(first.from, second.from));
      report(gesture('pinch', event, first, scale, rotation));
      report(gesture('rotate', event, first, scale, rotation));
    }
  }

  function onUp(event: PointerEvent): void {
    const touch = touches.get(event.pointerId);
    if (touch && mostFingers === 1) {
      const swipe = swipeBetween(touch.from, event);
      if (swipe) {
        report(gesture(swipe, event, touch));
      }
    }
    onEnd(event);
  }

  function onEnd({ pointerId }: PointerEvent): void {
    touches.delete(pointerId);
    if (touches.size === 0) {
      mostFingers = 0;
      touched?.abort();
      touched = undefined;
    }
  }

  element.addEventListener('pointerdown', onDown);
  return () => {
    element.removeEventListener('pointerdown', onDown);
    touched?.abort();
  };
}

function swipeBetween(from: PointerEvent, to: PointerEvent): 'swipeleft' | 'swiperight' | undefined {
  const x = to.clientX - from.clientX;
  const y = to.clientY - from.clientY;
  const isHorizontal = Math.abs(x) > Math.abs(y);
  const isFast = Math.abs(x) > MIN_SWIPE_SPEED * (to.timeStamp - from.timeStamp);
  if (!isHorizontal || !isFast || Math.abs(x) < MIN_SWIPE_DISTANCE) {
    return undefined;
  }
  return x < 0 ? 'swipeleft' : 'swiperight';
}

function gesture(type: GestureName, event: PointerEvent, { from }: Touch, scale = 1, rotation = 0): GestureEvent {
  return { type, target: from.target, scale, rotation, preventDefault: () => event.preventDefault() };
}

function distance(a: PointerEvent, b: PointerEvent): number {
  return Math.hypot(b.clientX - a.clientX, b.clientY - a.clientY);
}

function angle(a: PointerEvent, b: PointerEvent): number {
  return (Math.atan2(b.clientY - a.clientY, b.clientX - a.clientX) * 180) / Math.PI;
}

/** The same turn, between half a turn to either side. */
function halfTurns(degrees: number): number {
  return ((degrees + 540) % 360) - 180;
}
