import { Subject } from 'rxjs';
import { setTimeout as pause } from 'node:timers/promises';
import { World, WorldChanges, WorldOptions, advance, createOddsMover, createWorld } from './world';

/** Milliseconds between two looks at the clock while odds move quickly. */
const burstStep = 5;

export interface WorldStart extends WorldOptions {
  readonly seed?: number;
  /** The world's first moment, milliseconds since the epoch. */
  readonly now?: number;
  /** The world's clock follows the machine's. */
  readonly moving?: boolean;
}

/** The operator's offer as it is now. Whoever serves it learns of every change. */
export class LivingWorld {
  private readonly changed = new Subject<WorldChanges>();
  readonly changes$ = this.changed.asObservable();

  private firstMoment = 0;
  /** In milliseconds: by so much the operator's clock is ahead of the machine's. */
  private ahead = 0;
  private create!: () => World;
  /** Many a test needs no offer, and a world takes a while to make. */
  private created?: World;
  private clock?: NodeJS.Timeout;

  constructor(start: WorldStart) {
    this.restart(start);
  }

  get world(): World {
    return (this.created ??= this.create());
  }

  get now(): number {
    return this.created?.now ?? this.firstMoment;
  }

  /** What the operator's clock shows, which runs on while the world stands still. */
  get time(): number {
    return Date.now() + this.ahead;
  }

  /** Puts a new world in place of the old one. */
  restart({ seed = 1, now = Date.now(), moving = false, ...options }: WorldStart): void {
    this.stop();
    this.firstMoment = now;
    this.ahead = now - Date.now();
    this.create = () => createWorld(seed, now, options);
    this.created = undefined;
    if (moving) {
      this.follow();
    }
  }

  advance(seconds: number): void {
    this.ahead += 1000 * seconds;
    this.announce(advance(this.world, seconds));
  }

  /** Changes so many odds a second, each with a message of its own; gives how many it were. */
  async burst(perSecond: number, seconds: number): Promise<number> {
    const nextChange = createOddsMover(this.world);
    const start = performance.now();
    const total = Math.round(perSecond * seconds);
    for (let done = 0; done < total; await pause(burstStep)) {
      const due = Math.min(total, Math.floor(((performance.now() - start) / 1000) * perSecond));
      for (; done < due; done++) {
        this.announce(nextChange());
      }
    }
    return total;
  }

  announce(changes: WorldChanges): void {
    this.changed.next(changes);
  }

  stop(): void {
    clearInterval(this.clock);
  }

  /** After a pause of the machine the world catches up, so its clock never falls behind the browser's. */
  private follow(): void {
    let last = Date.now();
    this.clock = setInterval(() => {
      const seconds = Math.floor((Date.now() - last) / 1000);
      last += 1000 * seconds;
      this.announce(advance(this.world, seconds));
    }, 1000);
  }
}
