import { OddsButtonsType } from '@modules/matches-container/engine/odds-buttons-type.enum';

/** What a view of markets tells its rows. */
export class MatchMarketsViewSettings {
  readonly oddsButtonsType = OddsButtonsType.market;
}
