import { League, Participant } from './catalogue/leagues';
import { sportOf } from './catalogue/sports';
import { Random } from './random';

export const minuteMs = 60_000;
export const dayMs = 24 * 60 * minuteMs;

/** Two sides that meet in a league, and when: in milliseconds since the epoch. */
export interface Fixture {
  readonly league: League;
  readonly home: Participant;
  readonly away: Participant;
  readonly start: number;
}

/** One round, which takes two days; `day` counts from today, by the clock of the region. */
export function roundOf(league: League, now: number, day: number, random: Random): Fixture[] {
  const sides = random.shuffled(league.participants);
  const shift = league.region.hours * 60 * minuteMs;
  const today = Math.floor((now + shift) / dayMs) * dayMs - shift;
  return Array.from({ length: league.round }, (_, match) => {
    const days = day + (match < league.round / 2 ? 0 : 1);
    return {
      league,
      home: sides[2 * match] as Participant,
      away: sides[2 * match + 1] as Participant,
      start: today + days * dayMs + timeOfDay(random.pick(sportOf(league.sportId).kickOffs)),
    };
  });
}

function timeOfDay(time: string): number {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return (60 * hours + minutes) * minuteMs;
}
