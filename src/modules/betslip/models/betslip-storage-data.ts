import { BetslipBet, SelectionId } from '../classes/betslip-bet';
import { BetType } from '../enums/bet-type.enum';
import { UserInputSource } from '../enums/user-input-source.enum';

export type BetTypeKey = 'type-single' | 'type-combi' | 'type-system';

/** The key of each type's own values, by `BetType`. */
export const BET_TYPE_KEYS: readonly [BetTypeKey, BetTypeKey, BetTypeKey] = [
  'type-single',
  'type-combi',
  'type-system',
];

/** A number, or a text with two decimals when it comes from a stake field. */
export type StoredStake = number | string;

/** What the device keeps of the betslip, in the namespace "betslip". */
export interface BetslipStorageData {
  readonly bets?: readonly StoredBetslipBet[];
  readonly activeType?: BetType;
  /** In milliseconds; it tells betslips apart. */
  readonly created?: number;
  readonly 'type-single'?: StoredTypeStakes;
  readonly 'type-combi'?: Pick<StoredTypeStakes, 'totalStake'>;
  readonly 'type-system'?: StoredTypeStakes & { readonly systems?: readonly StoredSystem[] };
  readonly localChange?: BetslipLocalChange;
  /** What the operator has taken out of it: the selections, the type before that, and when the last of them went. */
  readonly withdrawn?: { readonly selections: readonly string[]; readonly type: BetType; readonly at: number };
}

export interface StoredTypeStakes {
  readonly stakePerBet?: number;
  readonly totalStake?: StoredStake;
}

export interface StoredSystem {
  readonly numberOfWinBets: number;
  readonly selected: boolean;
  readonly stakePerBet: number;
}

/** One bet as the device keeps it. */
export interface StoredBetslipBet extends Pick<
  BetslipBet,
  'isBanker' | 'isActive' | 'isApi2' | 'isSuspendedOrNotVisible' | 'pickedAt' | 'sentBy' | 'sentAt' | 'limit'
> {
  readonly stake: number | null;
  readonly match?: {
    readonly id: SelectionId;
    readonly date: string;
    readonly isLive: boolean;
    readonly sportsGroups: readonly { readonly id: number; readonly name: string; readonly label: string }[];
    readonly stats: Partial<Pick<NonNullable<BetslipBet['match']['stats']>, 'score' | 'info'>>;
    readonly participants: { readonly home?: string; readonly away?: string };
    readonly isSuspended: boolean;
    readonly isVisible: boolean;
  };
  readonly selection?: {
    readonly id: SelectionId;
    readonly name: string;
    readonly rate: { readonly decimal?: number; readonly fractional?: string };
    readonly isSuspended: boolean;
  };
  readonly market?: {
    readonly id: SelectionId;
    readonly isSuspended: boolean;
    readonly isVisible: boolean;
    readonly matchId: SelectionId;
    readonly name: string;
    readonly fixedStake?: number | null;
  };
}

export type StakeField =
  'stake' | 'totalStake' | 'stakePerBet' | 'possWinning' | 'systemTotalStake' | 'systemStakePerBet' | 'betMax';

type StakesByField = Partial<Record<StakeField, StoredStake>>;

/** Which stakes were written last, so that the others can follow them. */
export interface BetslipLocalChange extends Partial<Record<BetTypeKey, StakesByField>> {
  /** Of any type. */
  lastValue?: StakesByField;
  /** The types in which the user has typed. */
  touched?: Partial<Record<BetTypeKey, boolean>>;
  lastChangeIn?: Partial<Record<BetTypeKey, StakeField | null>>;
  lastChanged?: StakeField;
  source?: UserInputSource;
}
