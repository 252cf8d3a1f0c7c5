import { TestBed } from '@angular/core/testing';
import { PressedOffer } from './pressed-offer';

describe('an offer is chosen', () => {
  const chosen: string[] = [];

  beforeEach(() => {
    chosen.length = 0;
    const offers = TestBed.inject(PressedOffer);
    document.body.innerHTML = '<button>A</button><button>B</button><p>beside</p>';
    document.querySelectorAll('button').forEach((button) => {
      const offer = button.textContent;
      button.addEventListener('pointerdown', () => offers.begin(offer));
      button.addEventListener('click', (click) => offers.hasChosen(click, offer) && chosen.push(offer));
    });
  });

  const find = (name: string) =>
    Array.from(document.querySelectorAll<HTMLElement>('button, p')).find(({ textContent }) => textContent === name)!;

  /** Some browsers give all fingers the same id, so they are told apart by their place. */
  const send = (target: HTMLElement, type: string) =>
    target.dispatchEvent(
      new MouseEvent(type, {
        detail: type === 'click' ? 1 : 0,
        bubbles: true,
        clientX: target.textContent.charCodeAt(0),
      }),
    );

  /** What a page hears. A click counts one, as that of a finger, a mouse, and a screen reader in Firefox does. */
  const acts: Readonly<Record<string, (target: HTMLElement) => unknown>> = {
    down: (target) => send(target, 'pointerdown'),
    up: (target) => send(target, 'pointerup'),
    cancel: (target) => send(target, 'pointercancel'),
    click: (target) => send(target, 'click'),
    voice: (target) => target.click(),
    // Firefox stamps the click of a finger only when a busy page gets it.
    lateClick: (target) => {
      const click = new MouseEvent('click', { detail: 1, bubbles: true });
      target.dispatchEvent(Object.defineProperty(click, 'timeStamp', { value: click.timeStamp + 2000 }));
    },
  };

  it.each([
    ['where the finger has come down', 'down A, up A, click A', 'A'],
    ['by no finger that came down on another one', 'down A, up B, click B', ''],
    ['by no finger that came down beside it', 'down beside, up A, click A', ''],
    ['by no finger that came down on another one, on a busy page', 'down A, up B, lateClick B', ''],
    ['by each finger, on a busy page', 'down A, up A, down B, up B, click A, click B', 'AB'],
    [
      'by each finger after one has stayed so long that it pressed nothing',
      'down A, up A, down B, up B, click B, down A, up A, click A, down B, up B, click B',
      'BAB',
    ],
    ['by a screen reader', 'click A, click B', 'AB'],
    ['by a screen reader after a finger', 'down A, up A, click A, click B', 'AB'],
    ['by a screen reader after a finger has scrolled', 'down A, cancel A, click B', 'B'],
    ['by voice after a finger has scrolled', 'down A, cancel A, voice B', 'B'],
    ['by voice after a finger has stayed so long that it pressed nothing', 'down A, up A, voice B', 'B'],
  ])('%s: %s', (_, events, expected) => {
    for (const event of events.split(', ')) {
      const [act, name] = event.split(' ') as [string, string];
      acts[act]!(find(name));
    }
    expect(chosen.join('')).toBe(expected);
  });
});
