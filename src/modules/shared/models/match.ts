import { copyFields } from '../helpers/copy-fields';
import { Market } from './market';
import { Participants } from './participants';
import { SportsGroup } from './sports-group';
import { Stats } from './stats';

/** A match of the first-generation offer. */
export class Match {
  /** A text when the match comes from the second generation. */
  declare id: number | string;
  declare date: string;
  declare isLive: boolean;
  declare isPre: boolean;
  declare isVisible: boolean;
  declare isSuspended: boolean;
  declare participants: Participants;
  /** Discipline, region and league. */
  declare sportsGroups: SportsGroup[];
  /** The sport under which a list shows the match. */
  declare group?: SportsGroup;
  declare stats?: Stats;
  /** Higher comes first. */
  declare rank?: number | null;
  declare marketsCount: number;
  /** One market for each primary column. */
  declare primaryMarkets?: Market[];
  /** All of them; only when the match is asked for by itself. */
  declare markets?: Market[];
  declare livescoreproId?: string | null;
  declare scoreframeId?: string | null;
  /** The page of a Twitch or YouTube stream, to be shown in a frame. */
  declare streamUrl?: string | null;
  declare hasTwitch?: boolean;
  declare tvStreamExist?: boolean;
  declare tvStreamCountries?: string[];
  /** Set while the last change has raised `marketsCount`. */
  declare countIncreased?: boolean;
  /** Set while the last change has lowered `marketsCount`. */
  declare countDecreased?: boolean;

  constructor(fields?: Partial<Match>) {
    copyFields(fields, this);
  }
}
