/*
 * Turns a stored betslip into a payload, as JSON or as compact text, and turns either back into a
 * LoadedBetslip. readPayload tries JSON first and hands whatever isn't a JSON object to the text
 * reader. Both readers check each value on its own: a bad amount becomes 0, a bet without usable
 * ids or odds is left out, and count still includes it. Malformed content therefore gives a
 * smaller or empty betslip instead of an exception.
 */
import { isObject } from '@modules/shared/helpers/pure-utils';
import { SelectionId } from '../classes/betslip-bet';
import { BetType } from '../enums/bet-type.enum';
import { BET_TYPE_KEYS, BetslipStorageData, StoredBetslipBet, StoredSystem } from '../models/betslip-storage-data';

/** One bet of a stored betslip: what the offer can't tell. */
export interface LoadedBet {
  readonly selectionId: SelectionId;
  /** The text form has neither this nor the match. */
  readonly marketId?: SelectionId;
  readonly matchId?: SelectionId;
  /** Decimal. */
  readonly odds: number;
  /**
   * In the text form this is 0 unless the type is Single, since other types keep their stakes in
   * the header.
   */
  readonly stake: number;
  readonly isBanker: boolean;
  readonly isActive: boolean;
}

export interface LoadedBetslip {
  readonly activeType: BetType;
  /** As the device keeps them. */
  readonly stakes: Pick<BetslipStorageData, 'type-single' | 'type-combi' | 'type-system'>;
  readonly bets: readonly LoadedBet[];
  /** With the bets that can't be read. */
  readonly count: number;
  /**
   * Decides which lookup AnonymousBetService makes before it stores the bets.
   */
  readonly isText: boolean;
}

const TEXT_START = '?betslip=';
/**
 * The position of each name must equal its BetType value: the writer indexes by the type, and the
 * reader turns the index back into one.
 */
const TYPE_NAMES = ['single', 'combi', 'system'];

/**
 * Copies named fields only, so others such as created stay out. stats is set to undefined because
 * JSON.stringify then omits it.
 */
export function writeJsonPayload(section: BetslipStorageData): string {
  const keys = ['activeType', ...BET_TYPE_KEYS] as const;
  const bets = section.bets?.map(({ isActive, isApi2, isBanker, stake, market, match, selection }) => ({
    isActive,
    isApi2,
    isBanker,
    stake,
    market,
    match: { ...match, stats: undefined },
    selection,
  }));
  return JSON.stringify({ ...Object.fromEntries(keys.map((key) => [key, section[key]])), bets: bets ?? [] });
}

/** "?betslip=system,2,1,3,0.5+B11,1.5+12,2.1+13,3": the type with its stakes, then each bet with its odds. */
export function writeTextPayload({ activeType = BetType.Single, bets = [], ...section }: BetslipStorageData): string {
  // A Single bet carries its own stake between id and odds: "12,5,2.1" is selection 12 with stake
  // 5 at odds 2.1.
  const writeBet = ({ selection, stake, isBanker }: StoredBetslipBet) => [
    `${activeType === BetType.System && isBanker ? 'B' : ''}${selection?.id}`,
    ...(activeType === BetType.Single ? [Number(stake)] : []),
    selection?.rate.decimal,
  ];
  const header = [TYPE_NAMES[activeType], ...listStakes(activeType, section)];
  return TEXT_START + [header, ...bets.filter(({ isActive }) => isActive).map(writeBet)].map(String).join('+');
}

/** Anybody can store a betslip: only what has its right form is taken. */
export function readPayload(payload: string): LoadedBetslip {
  const record = parseRecord(payload);
  return record ? readRecord(record) : readText(payload);
}

function listStakes(type: BetType, section: LoadedBetslip['stakes']): readonly number[] {
  if (type === BetType.Combi) {
    // A missing or zero stake is filtered out, which leaves a header of just "combi".
    return [Number(section['type-combi']?.totalStake)].filter(Boolean);
  }
  return type === BetType.System
    ? (section['type-system']?.systems ?? [])
        .filter(({ selected }) => selected)
        .flatMap(({ numberOfWinBets, stakePerBet }) => [numberOfWinBets, stakePerBet])
    : [];
}

function parseRecord(payload: string): Record<string, unknown> | undefined {
  try {
    // The text form isn't valid JSON and throws here; the undefined that follows sends it to
    // readText.
    return recordOf(JSON.parse(payload));
  } catch {
    return undefined;
  }
}

function readRecord(record: Record<string, unknown>): LoadedBetslip {
  const bets = Array.isArray(record['bets']) ? record['bets'] : [];
  const [single, combi, system] = BET_TYPE_KEYS.map((key) => recordOf(record[key]));
  // Entries that aren't records become undefined, hence the optional access when a variant is
  // looked up.
  const systems = Array.isArray(system?.['systems']) ? system['systems'].map(recordOf) : [];
  return {
    activeType: [BetType.Combi, BetType.System].find((type) => type === record['activeType']) ?? BetType.Single,
    stakes: {
      'type-single': {
        totalStake: readAmount(single?.['totalStake']),
        stakePerBet: readAmount(single?.['stakePerBet']),
      },
      'type-combi': { totalStake: readAmount(combi?.['totalStake']) },
      'type-system': {
        systems: listVariants(bets.length, (size) => {
          const variant = systems.find((entry) => entry?.['numberOfWinBets'] === size);
          // An unselected variant loses its stake, because listVariants takes undefined as not
          // chosen.
          return variant?.['selected'] === true ? variant['stakePerBet'] : undefined;
        }),
      },
    },
    bets: bets.flatMap(readBet),
    count: bets.length,
    isText: false,
  };
}

function readBet(entry: unknown): LoadedBet[] {
  const bet = recordOf(entry);
  const selection = recordOf(bet?.['selection']);
  const [selectionId, marketId, matchId] = [selection, recordOf(bet?.['market']), recordOf(bet?.['match'])].map(
    (part) => readId(part?.['id']),
  );
  const odds = readAmount(recordOf(selection?.['rate'])?.['decimal']);
  // An id of 0 or an empty string fails this test too, although readId lets it through.
  return bet && selectionId && marketId && matchId && odds > 0
    ? [
        {
          selectionId,
          marketId,
          matchId,
          odds,
          stake: readAmount(bet['stake']),
          isBanker: bet['isBanker'] === true,
          isActive: bet['isActive'] !== false,
        },
      ]
    : [];
}

function readText(text: string): LoadedBetslip {
  const [header = '', ...parts] = text.replace(TEXT_START, '').split('+');
  const [name = '', ...stakes] = header.split(',');
  // An unknown name has index -1, which Math.max raises to Single.
  const activeType: BetType = Math.max(TYPE_NAMES.indexOf(name), BetType.Single);
  return {
    activeType,
    stakes: {
      'type-combi': { totalStake: activeType === BetType.Combi ? readAmount(stakes[0]) : 0 },
      'type-system': {
        systems: listVariants(activeType === BetType.System ? parts.length : 0, (size) => {
          // Stakes alternate between size and amount, so only even places are sizes. In
          // "2,1,3,0.5" size 3 is found at place 2 and gets 0.5, while size 1 finds nothing
          // because the 1 stands at an odd place.
          const place = stakes.findIndex((stake, index) => index % 2 === 0 && Number(stake) === size);
          return place < 0 ? undefined : stakes[place + 1];
        }),
      },
    },
    bets: parts.flatMap((part) => readTextBet(part, activeType)),
    count: parts.length,
    isText: true,
  };
}

function readTextBet(part: string, type: BetType): LoadedBet[] {
  const [name = '', ...amounts] = part.split(',');
  const selectionId = readAmount(name.replace('B', ''));
  // shift removes the stake, so that the odds come first in amounts for every type.
  const stake = type === BetType.Single ? readAmount(amounts.shift()) : 0;
  const odds = readAmount(amounts[0]);
  return selectionId > 0 && odds > 0
    ? [{ selectionId, odds, stake, isBanker: name.startsWith('B'), isActive: true }]
    : [];
}

/** One for each number of bets that may win. Those without a stake weren't chosen. */
function listVariants(count: number, getStake: (numberOfWinBets: number) => unknown): StoredSystem[] {
  return Array.from({ length: count }, (_, index) => {
    // Only undefined means not chosen; an unreadable stake keeps the variant selected with 0.
    const stake = getStake(index + 1);
    return { numberOfWinBets: index + 1, selected: stake !== undefined, stakePerBet: readAmount(stake) };
  });
}

function recordOf(value: unknown): Record<string, unknown> | undefined {
  return isObject(value) ? value : undefined;
}

function readId(id: unknown): SelectionId | undefined {
  return typeof id === 'string' || typeof id === 'number' ? id : undefined;
}

/** 0 for whatever is no amount. */
function readAmount(value: unknown): number {
  // Other types are ruled out before converting, since Number(true) would give 1.
  const amount = typeof value === 'string' || typeof value === 'number' ? Number(value) : 0;
  // NaN, infinite and negative values become 0; "2.50" becomes 2.5.
  return Number.isFinite(amount) && amount > 0 ? amount : 0;
}
