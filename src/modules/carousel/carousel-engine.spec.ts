/*
 * Drives the engine with fake timers over real elements whose sizes are set by hand, and reads the
 * result from their styles. One test follows each cell frame by frame through moves in both
 * directions and looks for leaps in sight of the viewer. The other checks how the automatic moves,
 * moves by hand and stop affect one another.
 */
import { Renderer2, RendererFactory2 } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CarouselEngine } from './carousel-engine';

const SPEED = 250;
const REST = 4500;
/** A cell takes 80 of the viewport's 100 pixels, with a margin of 5. */
const MIDDLE = 10;
const DISTANCE = 85;

describe('the carousel', () => {
  let renderer: Renderer2;
  let engine: CarouselEngine;
  let viewport: HTMLElement;

  beforeEach(() => {
    vi.useFakeTimers();
    renderer = TestBed.inject(RendererFactory2).createRenderer(null, null);
    engine = new CarouselEngine(renderer, SPEED, REST);
  });
  afterEach(() => {
    engine.destroy();
    vi.useRealTimers();
  });

  function build(count: number): HTMLElement[] {
    viewport = document.createElement('section');
    // Without a width the engine would give up in rebuild, before it has placed a cell.
    Object.defineProperty(viewport, 'clientWidth', { value: 100 });
    const container = viewport.appendChild(document.createElement('div'));
    const cells = Array.from({ length: count }, () => {
      const cell = container.appendChild(document.createElement('div'));
      cell.style.marginRight = '5px';
      return Object.defineProperty(cell, 'offsetWidth', { value: 80 });
    });
    engine.rebuild(viewport, container, cells);
    return cells;
  }

  /** Where the viewer sees the cell. */
  function positionOf(cell: HTMLElement): number {
    const shift = /translateX\((.*)%\)/.exec(cell.parentElement!.style.transform)![1];
    return Number.parseFloat(cell.style.left) + Number(shift);
  }

  /** More than the end of a neighbour. */
  const isSeen = (...positions: number[]) => positions.some((position) => position > -70 && position < 90);
  // The engine leaves just the selected cell reachable, so the one that isn't inert is the
  // selected one.
  const inMiddle = (cells: readonly HTMLElement[]) => cells.findIndex((cell) => !cell.inert);

  it.each([1, 2, 3, 5])('moves a row of %s around both ends, and nothing jumps', (count) => {
    const cells = build(count);
    for (const direction of [1, -1]) {
      // For three cells these are seven moves, enough to pass the end of the row twice in each
      // direction.
      for (let move = 1; move <= 2 * count + 1; move++) {
        const former = inMiddle(cells);
        engine[direction === 1 ? 'navNext' : 'navPrev']();
        // The selection changes as the move begins, before the first frame.
        expect(inMiddle(cells)).toBe((former + direction + count) % count);
        let before = cells.map(positionOf);
        // Eighteen steps of 16 ms make 288 ms, which leaves room for the first frame, where the
        // progress is still 0, and for the last one past 250 ms.
        for (let time = 0; time <= SPEED + 32; time += 16) {
          vi.advanceTimersByTime(16);
          const after = cells.map(positionOf);
          // One cell alone leaves on one side and comes back from the other.
          if (count > 1) {
            // A frame shifts a cell by 85 * 16 / 250 = 5.44, below the limit of 8.5. Of three
            // cells, one that is carried to the other end leaps by 255, which is allowed only out
            // of sight.
            const steps = after.map((position, index) => Math.abs(position - before[index]!));
            expect(
              steps.filter((step, index) => step > DISTANCE / 10 && isSeen(before[index]!, after[index]!)),
            ).toEqual([]);
          }
          before = after;
        }
        expect(positionOf(cells[inMiddle(cells)]!)).toBeCloseTo(MIDDLE);
      }
    }
  });

  it('moves on by itself after a rest, which begins anew after each move; a swipe during a move is lost', () => {
    const cells = build(3);
    vi.advanceTimersByTime(REST - 100);
    engine.navNext();
    // Comes while the first move still runs, so it neither counts nor waits its turn.
    engine.navNext();
    vi.advanceTimersByTime(REST);
    expect(inMiddle(cells)).toBe(1);
    // The rest began when the move ended, some 270 ms after the press, so it is over only now.
    vi.advanceTimersByTime(SPEED + 50);
    expect(inMiddle(cells)).toBe(2);

    engine.stop();
    vi.advanceTimersByTime(3 * REST);
    engine.navNext();
    expect(inMiddle(cells)).toBe(2);
  });
});
