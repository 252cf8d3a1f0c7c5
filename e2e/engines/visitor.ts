import { setTimeout } from 'node:timers/promises';
import type { Tab } from './tab';

interface Place {
  readonly x: number;
  readonly y: number;
}

/** Between two looks at the page. */
const PAUSE = 100;
/** Who sees something stand still for so many looks presses it. */
const STILL = 8;
/** Who misses something for so many looks gives up. */
const PATIENCE = 300;

/** Somebody who reads and presses what can be seen. It is named by a selector, and by some of its words in small letters. */
export class Visitor {
  constructor(private readonly tab: Tab) {}

  async press(selector: string, words = ''): Promise<void> {
    let still = 0;
    let last: Place | null = null;
    const { x, y } = await this.look(selector, words, async () => {
      const place = await this.ask(findPlace, selector, words);
      still = place && place.x === last?.x && place.y === last.y ? still + 1 : 0;
      last = place;
      return still >= STILL && place;
    });
    await this.tab.touch(x, y);
  }

  read(selector: string, words: string): Promise<string> {
    return this.look(selector, words, () => this.ask(readText, selector, words));
  }

  private async look<T>(selector: string, words: string, find: () => Promise<T | null | false>): Promise<T> {
    for (let looks = 0; looks < PATIENCE; looks++) {
      const found = await find();
      if (found) {
        return found;
      }
      await setTimeout(PAUSE);
    }
    throw new Error(`There is no ${selector} with "${words}" to be seen.`);
  }

  private ask<T>(question: (selector: string, words: string) => T, selector: string, words: string): Promise<T> {
    return this.tab.ask(`(${question})(${JSON.stringify(selector)}, ${JSON.stringify(words)})`);
  }
}

/** Runs in the page: the middle of the first such element that a finger can reach. */
function findPlace(selector: string, words: string): Place | null {
  for (const element of document.querySelectorAll<HTMLElement>(selector)) {
    const { left, top, width, height } = element.getBoundingClientRect();
    const [x, y] = [left + width / 2, top + height / 2];
    if (element.innerText.toLowerCase().includes(words) && element.contains(document.elementFromPoint(x, y))) {
      return { x, y };
    }
  }
  return null;
}

/** Runs in the page. Times of the day are left out: the offer's follow the clock. */
function readText(selector: string, words: string): string | null {
  const texts = Array.from(document.querySelectorAll<HTMLElement>(selector))
    .filter((element) => element.checkVisibility())
    .map(({ innerText }) =>
      innerText
        .replace(/\d\d:\d\d/g, '')
        .replace(/\s+/g, ' ')
        .trim(),
    );
  return texts.find((text) => text.toLowerCase().includes(words)) ?? null;
}
