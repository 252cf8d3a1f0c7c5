import { Match } from '@modules/shared/models/match';
import { TvVisualizationSource } from './tv-visualization-source.enum';

/**
 * Whose turn it is among the matches with an animation. A round goes through the list once, and the next one needs a
 * list that has just been loaded. Rounds begin with the first match, but once with that of the address.
 */
export class VisualizationRounds {
  private ids: readonly Match['id'][] = [];
  private next = 0;
  private nextStart: number;
  /** How many matches the last answers had. One answer to another question says nothing about more or fewer. */
  private readonly counts = new Map<TvVisualizationSource, number>();
  private hasGrown = false;
  private wasStartReached = false;

  /** `start` is the place from the address; none lies behind every list. */
  constructor(private readonly start = Infinity) {
    this.nextStart = start;
  }

  /** Begins a round, unless there is nothing to show. */
  begin(source: TvVisualizationSource, ids: readonly Match['id'][]): boolean {
    const { length } = ids;
    this.ids = ids;
    this.hasGrown = length > (this.counts.get(source) ?? 0);
    this.counts.set(source, length);
    this.wasStartReached ||= this.start < length;
    this.next = this.nextStart;
    return length > 0;
  }

  /** The next match that can still be shown; none at the end of the round. */
  take(canBeShown: (id: Match['id']) => boolean): Match['id'] | undefined {
    while (this.next < this.ids.length) {
      const id = this.ids[this.next++]!;
      if (canBeShown(id)) {
        return id;
      }
    }
    if (this.ids.length > 0) {
      this.nextStart = this.hasGrown && !this.wasStartReached ? this.start : 0;
    }
    return undefined;
  }
}
