interface TimedChange<Change> {
  readonly change: Change;
  readonly time: number;
}

/** No answer is on its way for longer than this. */
const KEPT_TIME = 2 * 60_000;

/** What the socket has told last of each record. An answer that was asked for earlier may be older than that. */
export class RecentChanges<Change> {
  private readonly changes = new Map<string, TimedChange<Change>>();
  private cleanedAt = performance.now();

  /** Is called a thousand times a second on a busy afternoon. */
  add(id: string, change: Change): void {
    const time = performance.now();
    this.changes.set(id, { change, time });
    if (time - this.cleanedAt >= KEPT_TIME) {
      this.cleanedAt = time;
      this.forgetOld(time);
    }
  }

  get(id: string): Change | undefined {
    return this.changes.get(id)?.change;
  }

  /** By the id of the record. `time` is one of `performance.now()`. */
  since(time: number): ReadonlyMap<string, Change> {
    const recent = [...this.changes].filter(([, entry]) => entry.time > time);
    return new Map(recent.map(([id, { change }]) => [id, change]));
  }
  private forgetOld(time: number): void {
    for (const [id, old] of this.changes) {
      if (time - old.time >= KEPT_TIME) {
        this.changes.delete(id);
      }
    }
  }
}
