import { extrasOf } from './catalogue/match-extras';
import { sportOf } from './catalogue/sports';
import { kindsOf } from './catalogue/tree';
import { Fixture } from './fixtures';
import { createGame } from './games/create-game';
import { Game } from './games/game';
import { OfferMatch } from './offer-match';
import { Random, fingerprint } from './random';

/** A match as its league and its sport have them, still without markets. */
export function createMatch(
  number: number,
  fixture: Fixture,
  random: Random,
  game = gameOf(fixture),
  kinds = kindsOf(fixture.league.sportId),
): OfferMatch {
  return new OfferMatch(number, fixture, game, kinds, extrasOf(fixture.league, number, random));
}

/** Sides are always as strong as their names; the home side has a little more. */
function gameOf({ league, home, away }: Fixture): Game {
  const strength = fingerprint(home.join()) - fingerprint(away.join());
  return createGame(league.rules ?? sportOf(league.sportId).rules, Math.max(-1, Math.min(1, strength + 0.1)));
}
