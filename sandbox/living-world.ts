import { Subject } from 'rxjs';
import { World, WorldChanges, WorldOptions, advance, createWorld } from './world';

export interface WorldStart extends WorldOptions {
  readonly seed?: number;
  /** The world's first moment, milliseconds since the epoch. */
  readonly now?: number;
  /** The world's clock follows the machine's. */
  readonly moving?: boolean;
}

/** The operator's offer as it is now. Whoever serves it learns of every change. */
export class LivingWorld {
  world!: World;
  private readonly changed = new Subject<WorldChanges>();
  readonly changes$ = this.changed.asObservable();
  private clock?: NodeJS.Timeout;

  constructor(start: WorldStart) {
    this.restart(start);
  }

  /** Puts a new world in place of the old one. */
  restart({ seed = 1, now = Date.now(), moving = false, ...options }: WorldStart): void {
    this.stop();
    this.world = createWorld(seed, now, options);
    if (moving) {
      this.follow(Date.now() - now);
    }
  }

  advance(seconds: number): void {
    this.announce(advance(this.world, seconds));
  }

  announce(changes: WorldChanges): void {
    this.changed.next(changes);
  }

  stop(): void {
    clearInterval(this.clock);
  }

  /** After a pause of the machine the world catches up, so its clock never falls behind the browser's. */
  private follow(behindMachine: number): void {
    this.clock = setInterval(() => {
      const seconds = Math.floor((Date.now() - behindMachine - this.world.now) / 1000);
      if (seconds > 0) {
        this.advance(seconds);
      }
    }, 1000);
  }
}
