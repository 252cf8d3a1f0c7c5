import type { Rate } from '../models/rate';
import type { Stats } from '../models/stats';
import { InteropSb34Stream } from './interop-sb34-stream';

/** The application that embeds this one in its own page. It publishes `vo4` on the window, whole or in part. */
export interface Vo4Host {
  /** Addresses that the app is to open. */
  readonly navigateTo$$?: InteropSb34Stream<string>;
  readonly goBack$$?: InteropSb34Stream<unknown>;
  readonly betslip?: Vo4Betslip;
}

export interface Vo4Betslip {
  controllerIO(): void;
  readonly createToggleSelection$$: InteropSb34Stream<Vo4ToggledSelection>;
  readonly getActiveSelectionsArray$$: InteropSb34Stream<readonly Vo4ActiveSelection[]>;
  matchUpdateUntilMatchStateChanged$$(matchId: Vo4Id): InteropSb34Stream<Vo4MatchUpdate>;
  matchStatsUpdateUntilScoreOrInfoChanged$$(matchId: Vo4Id): InteropSb34Stream<Vo4MatchStatsUpdate>;
  marketUpdateUntilMarketStateChanged$$(marketId: Vo4Id): InteropSb34Stream<Vo4MarketUpdate | null | undefined>;
  selectionUpdateUntilStateOrRateChanged$$(marketId: Vo4Id, selectionId: Vo4Id): InteropSb34Stream<Vo4SelectionUpdate>;
  /** Keys "match#market#selection" of every bet in the app's betslip; true for a bet that came from the host. */
  selectionsActiveInDa3?(selections: Readonly<Record<string, boolean>>): void;
  /** The user writes odds in another form: "decimal", "fractional" or "american". */
  rateFormat?(format: string): void;
  removeBetFromDa3(matchId: Vo4Id, marketId: Vo4Id, selectionId: Vo4Id): void;
}

export type Vo4Id = string | number;
/** The odds in each of the formats that the host shows. */
export type Vo4Rate = Readonly<Partial<Rate>>;
export type Vo4MatchStats = Pick<Stats, 'info' | 'score'>;

export interface Vo4VisibilityState {
  readonly isSuspended: boolean;
  readonly isVisible: boolean;
}

export interface Vo4ToggledSelection {
  readonly selection: { readonly id: Vo4Id; readonly name: string; readonly order: number; readonly rate: Vo4Rate };
  readonly match: {
    readonly id: Vo4Id;
    readonly discipline: { readonly id: number; readonly name: string };
    readonly region: { readonly name: string };
    readonly league: { readonly name: string };
    readonly state: Vo4VisibilityState & { readonly isLive: boolean; readonly isPre: boolean };
    readonly homePlayer: string;
    readonly awayPlayer: string;
    readonly date: string;
  };
  readonly matchStats?: Vo4MatchStats;
  readonly market: { readonly id: Vo4Id; readonly name: string; readonly state: Vo4VisibilityState };
}

export interface Vo4ActiveSelection {
  readonly matchId: Vo4Id;
  readonly marketId: Vo4Id;
  readonly selectionId: Vo4Id;
}

export interface Vo4MatchUpdate {
  readonly id: Vo4Id;
  readonly state: Vo4VisibilityState;
}

export interface Vo4MatchStatsUpdate extends Vo4MatchStats {
  readonly matchId: Vo4Id;
}

export interface Vo4MarketUpdate {
  readonly id: Vo4Id;
  readonly state: Vo4VisibilityState;
}

export interface Vo4SelectionUpdate {
  readonly id: Vo4Id;
  readonly state: { readonly isSuspended: boolean };
  readonly rate: Vo4Rate;
}
