import { Renderer2 } from '@angular/core';
import { filter, take } from 'rxjs';
import { CarouselAnimation, moveTo } from './carousel-animation';
import { CarouselDirection } from './carousel-direction.enum';

/** So far into a move the cell that has gone out of sight is carried to the other end of the row. */
const CARRY_PROGRESS = 0.75;

/**
 * An endless row of cells, one of them in the middle of the viewport. It moves on by itself, and by hand. Positions are
 * percentages of the viewport's width, which the container shares.
 */
export class CarouselEngine {
  private container?: HTMLElement;
  private cells: readonly HTMLElement[] = [];
  private selectedIndex = 0;
  /** From one cell to the next. */
  private distanceX = 0;
  /** Puts a cell into the middle. */
  private wrapX = 0;
  /** Where the container rests after the present move. */
  private currentTranslateX = 0;
  private currentAnimation?: CarouselAnimation;
  private autoPlayTimer?: ReturnType<typeof setTimeout>;
  private isListening = false;

  constructor(
    private readonly renderer: Renderer2,
    private readonly speed: number,
    private readonly autoPlayInterval: number,
  ) {}

  /** Begins anew, on the first of the cells. */
  rebuild(viewport: HTMLElement, container: HTMLElement, cells: readonly HTMLElement[]): void {
    this.stop();
    const [first] = cells;
    const viewportWidth = viewport.clientWidth;
    if (!first || viewportWidth === 0) {
      return;
    }
    this.container = container;
    this.cells = cells;
    const margin = Number.parseFloat(getComputedStyle(first).marginRight) || 0;
    this.distanceX = ((first.offsetWidth + margin) / viewportWidth) * 100;
    this.wrapX = ((viewportWidth - first.offsetWidth) / 2 / viewportWidth) * 100;
    cells.forEach((cell, index) => {
      this.renderer.setStyle(cell, 'position', 'absolute');
      this.place(cell, index);
    });
    this.currentTranslateX = this.wrapX;
    moveTo(this.renderer, container, this.wrapX);
    this.select(0);
    this.placeNeighbours();
    this.start();
  }

  start(): void {
    this.isListening = true;
    this.armAutoPlay();
  }

  stop(): void {
    this.isListening = false;
    clearTimeout(this.autoPlayTimer);
    this.currentAnimation?.cancel();
    this.currentAnimation = undefined;
  }

  navNext(): void {
    this.moveByHand(CarouselDirection.RIGHT_TO_LEFT);
  }

  navPrev(): void {
    this.moveByHand(CarouselDirection.LEFT_TO_RIGHT);
  }

  destroy(): void {
    this.stop();
  }

  private armAutoPlay(): void {
    clearTimeout(this.autoPlayTimer);
    this.autoPlayTimer = setTimeout(() => {
      // Whoever has come here by the keyboard stays.
      if (this.container?.querySelector(':focus-visible')) {
        this.armAutoPlay();
      } else {
        this.move(CarouselDirection.RIGHT_TO_LEFT);
      }
    }, this.autoPlayInterval);
  }

  private moveByHand(direction: CarouselDirection): void {
    if (!this.currentAnimation) {
      clearTimeout(this.autoPlayTimer);
      this.move(direction);
    }
  }

  private move(direction: CarouselDirection): void {
    if (!this.isListening || !this.container || this.currentAnimation) {
      return;
    }
    const { cells, distanceX } = this;
    const index = this.selectedIndex - direction;
    const isAcrossEnd = index < 0 || index === cells.length;
    this.select((index + cells.length) % cells.length);
    const isPair = cells.length === 2;
    if (isPair) {
      // The other one may stand on either side.
      this.place(cells[this.selectedIndex]!, index);
    }

    const from = this.currentTranslateX;
    this.currentTranslateX = from + direction * distanceX;
    const animation = new CarouselAnimation(this.container, this.speed, from, this.currentTranslateX, this.renderer);
    this.currentAnimation = animation;
    animation.progressEvent$
      .pipe(
        filter((progress) => progress > CARRY_PROGRESS),
        take(1),
      )
      .subscribe((progress) => {
        if (isAcrossEnd || !isPair) {
          this.placeNeighbours();
        }
        if (isAcrossEnd) {
          this.wrap(animation, direction, progress);
        }
      });
    animation.endEvent$.subscribe(() => {
      this.placeNeighbours();
      this.currentAnimation = undefined;
      this.armAutoPlay();
    });
    animation.start();
  }

  /** Shifts the container by a whole row, against the cells that were just carried: on the screen nothing jumps. */
  private wrap(animation: CarouselAnimation, direction: CarouselDirection, progress: number): void {
    const to = this.wrapX - this.selectedIndex * this.distanceX;
    const from = to - direction * this.distanceX;
    this.currentTranslateX = to;
    animation.setFromX(from);
    animation.setToX(to);
    moveTo(this.renderer, this.container!, from + (to - from) * progress);
  }

  /** The first and the last cell stand on that side of the row where the next move may need them. */
  private placeNeighbours(): void {
    const { cells, selectedIndex } = this;
    const last = cells.length - 1;
    const lastCell = cells[last]!;
    if (selectedIndex === 0) {
      this.place(lastCell, -1);
      this.place(cells[0]!, 0);
    }
    if (selectedIndex === 1) {
      this.place(lastCell, last);
      this.place(cells[0]!, 0);
    }
    if (selectedIndex === last && last > 0) {
      this.place(lastCell, last);
      this.place(cells[0]!, last + 1);
    }
  }

  private place(cell: HTMLElement, position: number): void {
    this.renderer.setStyle(cell, 'left', `${position * this.distanceX}%`);
  }

  /** The others can't be reached by the keyboard: the browser would scroll to them. */
  private select(index: number): void {
    this.selectedIndex = index;
    this.cells.forEach((cell, position) => this.renderer.setProperty(cell, 'inert', position !== index));
  }
}
