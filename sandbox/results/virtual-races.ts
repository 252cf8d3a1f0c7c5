/*
 * Makes up greyhound races from the clock alone and stores none of them. The number of a race is
 * its three-minute slot since the epoch; its ids, its date and the draw of its winner all come
 * from that number.
 */
import { ResultStatus } from '@modules/core/api/results/result-status.enum';
import { Random } from '../world/random';
import type { MatchResult, SportResults } from './results';

export const virtualSport: SportResults = {
  id: 901,
  number: 901,
  name: 'Corrida de galgos',
  label: 'virtual-greyhounds',
  position: 90,
  type: 'virtual',
};

const racesKept = 80;
const raceTime = 3 * 60_000;
const dogs = ['Relâmpago', 'Trovoada', 'Pingo', 'Flecha', 'Canela', 'Bolota'];

/** One race every three minutes, the latest first. */
export function virtualMatches(now: number): MatchResult[] {
  // Rounding down keeps the newest race from lying in the future: at 600000 ms the slot is 3, and
  // race 3 is dated 540000 ms. The 80 races reach back four hours.
  const last = Math.floor(now / raceTime);
  return Array.from({ length: racesKept }, (_, index) => race(last - index));
}

function race(number: number): MatchResult {
  const winner = new Random(number).whole(0, dogs.length - 1);
  return {
    id: `bc:${number}`,
    number,
    sportId: virtualSport.id,
    date: new Date(number * raceTime).toISOString(),
    name: 'Pista do Lago',
    home: '',
    away: '',
    region: '',
    sport: virtualSport.name,
    // Race 7 has the market "bc:7001" with the number 7001, and its six selections run from 700101
    // to 700106. The two digits at the end leave room for 99 dogs before numbers of neighbouring
    // markets could meet.
    markets: () => [
      {
        id: `bc:${number}001`,
        number: 1000 * number + 1,
        name: 'Vencedor',
        selections: dogs.map((name, index) => ({
          id: `${number}001-${index + 1}`,
          number: 100 * (1000 * number + 1) + index + 1,
          name,
          outcome: index === winner ? ResultStatus.won : ResultStatus.lost,
        })),
      },
    ],
  };
}
