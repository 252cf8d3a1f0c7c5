/*
 * Picks the game class by the `type` tag of the rules, which also narrows them for its
 * constructor; innings rules hold nothing but that tag, so only the advantage is passed on.
 */
import { Advantage, Game } from './game';
import { InningsGame, InningsRules } from './innings-game';
import { SetGame } from './set-game';
import { SetRules } from './set-outlook';
import { TimedGame } from './timed-game';
import { TimedRules } from './timed-rules';

export type Rules = TimedRules | SetRules | InningsRules;

export function createGame(rules: Rules, advantage: Advantage): Game {
  switch (rules.type) {
    case 'timed':
      return new TimedGame(rules, advantage);
    case 'sets':
      return new SetGame(rules, advantage);
    case 'innings':
      return new InningsGame(advantage);
  }
}
