/*
 * Decides whether an order becomes a ticket draft, and at which odds. place runs the checks in a
 * fixed order: the form of the request, then the state and odds of the selections, then stakes,
 * conflicts and money. The first that fails ends the request through refuse, and the later steps
 * rely on what the earlier ones have ruled out. Nothing is booked here; the purse is read, and the
 * caller takes the money.
 */
import { findBonusRestrictions, meetsBonusRestrictions } from '@modules/betslip-settings/bonus-restrictions';
import { BetMode } from '@modules/betslip/enums/bet-mode.enum';
import { BetslipResponseErrorCodesEnum as Code } from '@modules/betslip/enums/betslip-response-error-codes.enum';
import type { PlaceBetRequest, PlaceBetRequestBet, PlaceBetRequestItem } from '@modules/betslip/models/place-bet';
import type { SystemSettings } from '@modules/core/api/settings/system-settings';
import { refuse } from '../http/refusals';
import type { Money, Purse } from '../user/purse';
import type { Client } from '../user/sessions';
import { World } from '../world';
import type { Generation } from './bet-record';
import { OfferedSelection, boostOf, conflictsIn, highestStakeOn, offeredSelection } from './betslip-rules';
import { Pick, TicketDraft, TicketPart, cents, pickOf } from './ticket';

/** What decides whether a bet is taken. */
export interface PlacementRules {
  readonly world: World;
  /**
   * Decides how items are named, whether the order must state its currency, and which code tells
   * of missing funds.
   */
  readonly generation: Generation;
  readonly settings: SystemSettings;
  /**
   * With "accept_any" no change of odds matters, with "accept_higher" just a fall does, and
   * otherwise both a rise and a fall are refused.
   */
  readonly oddsChanges: Client['oddsBetslipBehavior'];
  readonly currency: string;
  readonly purse: Purse;
  /** A cashier has taken the money by hand. */
  readonly isPaidInCash?: boolean;
}

/**
 * Both spellings of fractional odds end as one. A type not listed here becomes decimal in place.
 */
const rateTypes: Readonly<Partial<Record<string, TicketDraft['rateType']>>> = {
  american: 'american',
  fraction: 'fractional',
  fractional: 'fractional',
};

const bonusModes: readonly unknown[] = [BetMode.bonusMoney, BetMode.withMultiplier];

/** Takes a betslip at the odds of now, or ends the request with the reason why not. */
export function place(request: PlaceBetRequest, rules: PlacementRules): TicketDraft {
  // This comes first because the code below reads the bets and their items without further checks.
  // The exact fault goes to the console, while the client gets just a title.
  const fault = formFaultOf(request, rules);
  if (fault) {
    console.warn(`Refused a bet: ${fault}`);
    refuse({ title: 'Aposta recusada' });
  }
  // The bets of a system repeat their selections, so they are gathered by id: three pairs and a
  // triple of a, b and c give three entries. For a repeated one the last item sent stands.
  const items = new Map(request.bets.flatMap(({ bet_items: list }) => list.map((item) => [idOf(item), item])));
  const offered = new Map(
    [...items.keys()].map((id) => [id, offeredSelection(rules.world, id, rules.generation)] as const),
  );
  checkOffer(items, offered, rules);

  const bets = request.bets.map((bet) => ({
    stake: bet.total_stake,
    selections: bet.bet_items.flatMap((item) => offered.get(idOf(item)) ?? []),
  }));
  checkStakes(bets, request, rules);

  const picks = new Map(
    [...items].map(([id, item]): [unknown, Pick] => {
      // The cast holds because checkOffer has already refused ids without an offered selection.
      const { match, market, selection } = offered.get(id) as OfferedSelection;
      return [id, { ...pickOf(match, market, selection), isBanker: item.is_banker }];
    }),
  );
  // Odds come from the picks, which are made from the offer and not from the request. The payout
  // tax is copied from the settings as they are now.
  return {
    type: request.type,
    currency: rules.currency,
    rateType: rateTypes[request.rate_type ?? ''] ?? 'decimal',
    parts: request.bets.map((bet): TicketPart => ({
      stake: bet.total_stake,
      picks: bet.bet_items.map((item) => picks.get(idOf(item)) as Pick),
    })),
    tax: request.tax ?? 0,
    payoutTax: rules.settings.tax?.payout,
    bonus: moneyFor(request) === 'bonus' ? bonusOf(request, rules) : undefined,
    boost: request.bet_mode === BetMode.rateBoost ? boostOf(bets[0]?.selections ?? []) : 1,
  };
}

/** Where the stake comes from. */
export function moneyFor({ bet_mode: mode }: PlaceBetRequest): Money {
  return bonusModes.includes(mode) ? 'bonus' : 'real';
}

function checkOffer(
  items: ReadonlyMap<unknown, PlaceBetRequestItem>,
  offered: ReadonlyMap<unknown, OfferedSelection | undefined>,
  { oddsChanges }: PlacementRules,
): void {
  // The match, the market and the selection must all be open. A selection that isn't offered has
  // no status, so it counts as closed too.
  const isClosed = (id: unknown): boolean => {
    const { match, market, selection } = offered.get(id) ?? {};
    return [match?.match.state.status, market?.state.status, selection?.status].some((status) => status !== 'open');
  };
  // If the client knows 1.9 and the odds are now 2, "accept_higher" lets it pass; with 2.1 known
  // it is a change.
  const isChanged = (id: unknown): boolean => {
    const known = items.get(id)?.rate.decimal ?? 0;
    const now = offered.get(id)?.selection.rate?.decimal ?? 0;
    return oddsChanges === 'accept_any' ? false : oddsChanges === 'accept_higher' ? now < known : now !== known;
  };
  const refuseFor = (ids: readonly unknown[], code: Code, title: string, detail: string): void => {
    if (ids.length > 0) {
      // Names all the selections at fault at once, with their present odds, or those the client
      // sent where there are none.
      const selections = ids.map((id) => ({
        id,
        isSuspended: isClosed(id),
        rate: offered.get(id)?.selection.rate ?? items.get(id)?.rate,
      }));
      refuse({ code, title, detail, selections });
    }
  };
  // Closed selections are reported first, so one that is closed and has other odds counts as
  // suspended.
  const ids = [...items.keys()];
  refuseFor(
    ids.filter(isClosed),
    Code.SELECTION_SUSPENDED,
    'Seleção suspensa',
    'Uma das seleções não aceita apostas no momento.',
  );
  refuseFor(ids.filter(isChanged), Code.RATES_CHANGED, 'As odds mudaram', 'Confira as novas odds e tente novamente.');
}

function checkStakes(
  bets: readonly { readonly stake: number; readonly selections: readonly OfferedSelection[] }[],
  request: PlaceBetRequest,
  rules: PlacementRules,
): void {
  const { type } = request;
  const { generation, settings, currency, purse, isPaidInCash } = rules;
  const lowest = settings.betslip?.minimumStakes?.[currency] ?? 0;
  // Each bet has a highest stake of its own, and one bet outside its range refuses the whole
  // order. The message names the lowest of these maxima.
  const highest = bets.map(({ selections }) => highestStakeOn(selections, type));
  if (bets.some(({ stake }, index) => stake < lowest || stake > (highest[index] ?? 0))) {
    refuse({
      code: Code.STAKE_LIMIT,
      title: 'Limite de aposta',
      detail: `O valor deve ficar entre ${lowest} e ${Math.min(...highest)} ${currency}.`,
    });
  }
  if (bets.some(({ selections }) => conflictsIn(selections).length > 0)) {
    refuse({ code: 'Conflict', title: 'Seleções em conflito', detail: 'Estas seleções não podem ser combinadas.' });
  }
  // The bets are paid together: stakes of 1, 1, 1 and 2.5 need 5.5 in the purse. Cash excuses a
  // lack of real money, but not of bonus money.
  const isTooMuch = cents(bets.reduce((sum, { stake }) => sum + stake, 0)) > purse.holds(moneyFor(request));
  if (moneyFor(request) === 'bonus') {
    if (isTooMuch || !allowsBonus(bets, request, rules)) {
      refuse({
        code: 'BonusRestrictions',
        title: 'Bônus não permitido',
        detail: 'Esta aposta não cumpre os requisitos do seu bônus.',
      });
    }
  } else if (isTooMuch && !isPaidInCash) {
    refuse({
      code: generation === 1 ? Code.NO_FUNDS : Code.INSUFFICIENT_FUNDS,
      title: 'Saldo insuficiente',
      detail: 'Seu saldo não é suficiente para esta aposta.',
    });
  }
}

/** Whether the player has such a bonus, and may use it for these bets. Only plain bonus money pays for any single bet. */
function allowsBonus(
  bets: readonly { readonly selections: readonly OfferedSelection[] }[],
  { bet_mode: mode, type }: PlaceBetRequest,
  { settings, purse, world }: PlacementRules,
): boolean {
  const { bonus_code: code, bonus_multiplier: factor, bonus_expire: end } = purse.balance;
  const isMultiplied = mode === BetMode.withMultiplier;
  // A selection without odds counts as 1, which leaves the product as it is.
  const odds = bets.flatMap(({ selections }) => selections).map(({ selection }) => selection.rate?.decimal ?? 1);
  const total = odds.reduce((product, one) => product * one, 1);
  // The end must lie ahead; one that can't be read as a date gives NaN and fails. The mode must
  // fit the bonus: a factor above 1 demands the multiplier mode, and without such a factor that
  // mode is refused. Systems are out, and a plain single skips the restrictions on count, lowest
  // odds and total odds.
  return (
    Date.parse(end ?? '') > world.now &&
    isMultiplied === (factor ?? 1) > 1 &&
    type !== 'system' &&
    ((type === 'single' && !isMultiplied) ||
      meetsBonusRestrictions(
        findBonusRestrictions(settings.bonus, code, factor),
        odds.length,
        Math.min(...odds),
        total,
      ))
  );
}

function bonusOf({ bet_mode: mode }: PlaceBetRequest, { purse }: PlacementRules): TicketDraft['bonus'] {
  const { bonus_code: code = '', bonus_multiplier: factor = 1 } = purse.balance;
  // Plain bonus money has a multiplier of 1, whatever the balance says.
  return { code, multiplier: mode === BetMode.withMultiplier ? factor : 1 };
}

/** What no sound client would send. */
function formFaultOf(request: PlaceBetRequest, { generation, currency }: PlacementRules): string | undefined {
  const { bets, type, tax } = request;
  // Returns at once, since the list below reads the bets while it is built.
  if (!Array.isArray(bets) || bets.length === 0) {
    return 'it has no bets';
  }
  // Generation 1 must state the currency of the purse, and the other must leave it out.
  const wantedCurrency = generation === 1 ? currency : undefined;
  // Rules that are kept give false, so the first string found is the first fault in this order.
  // The tax is a share from 0 up to, but not including, 1.
  return [
    !['single', 'combi', 'system'].includes(type) && `nobody knows the type "${type}"`,
    !Object.values<unknown>(BetMode).includes(request.bet_mode) && `nobody knows the mode "${request.bet_mode}"`,
    request.currency !== wantedCurrency && `its currency is ${request.currency}, not ${wantedCurrency}`,
    !((tax ?? 0) >= 0 && (tax ?? 0) < 1) && `its tax is ${tax}`,
    type === 'combi' && bets.length > 1 && 'a combination is one bet',
    type === 'single' && bets.some(({ bet_items: items }) => items.length !== 1) && 'a single bet has one selection',
    ...bets.map((bet) => betFaultOf(bet, generation)),
  ].find((fault) => typeof fault === 'string');
}

function betFaultOf({ bet_items: items, total_stake: stake, type }: PlaceBetRequestBet, generation: Generation) {
  const ids = items.map(idOf);
  const isAlone = items.length === 1;
  // The comparison of the odds is negated so that a missing rate fails as well. An item needs the
  // name of its own generation and must not carry the other one.
  return [
    items.length === 0 && 'a bet has no selection',
    type !== (isAlone ? 'single' : 'combi') && `a bet with ${items.length} selections is called "${type}"`,
    new Set(ids).size < ids.length && 'a selection stands twice in one bet',
    items.some(({ hash, id }) => (generation === 1 ? hash !== undefined || !id : id !== undefined || !hash)) &&
      'a selection is not named as in this edition',
    items.some(({ rate }) => !(rate?.decimal > 1)) && 'a selection has no odds',
    !(stake > 0) && `a stake is ${stake}`,
    items.some((item) => item.stake !== (isAlone ? stake : 0)) &&
      'the stakes of the selections do not fit that of the bet',
    !isInCents(stake) && `a stake is ${stake}: a third decimal`,
  ].find((fault) => typeof fault === 'string');
}

function idOf({ hash, id }: PlaceBetRequestItem): unknown {
  // The form check lets through one of the two names per item, so this finds the right one in both
  // generations.
  return hash ?? id;
}

function isInCents(amount: number): boolean {
  // 10.001 becomes 10.00 and differs, so it is refused; 2.5 becomes 2.50, the same number, and
  // passes.
  return Number(amount.toFixed(2)) === amount;
}
