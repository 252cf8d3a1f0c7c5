/** By how much the journeys are ahead of the clock. */
export const aheadMs = 3_600_000 * Number(process.env['HOURS_AHEAD'] ?? 0);

/** Sets the clock ahead, of this process or of a page; timers keep their pace. */
export function setClockAhead(milliseconds: number): void {
  const Clock = Date;
  const now = () => Clock.now() + milliseconds;
  globalThis.Date = new Proxy(Clock, {
    construct: (target, values, self) =>
      Reflect.construct(target, values.length > 0 ? values : [now()], self) as object,
    apply: () => new Clock(now()).toString(),
    get: (target, name) => (name === 'now' ? now : (Reflect.get(target, name) as unknown)),
  });
}
