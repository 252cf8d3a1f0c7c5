/*
 * Builds made-up coupon data from which the kit draws its samples. Small helpers make odds, bet
 * items, amounts and parts; three items form a combined bet, and most other bets are spread copies
 * of that one with some fields replaced. A change to the base therefore reaches several samples.
 * The amounts are written by hand, not calculated, so odds, stakes and winnings have to be kept in
 * step.
 */
import { BetMode } from '@modules/betslip/enums/bet-mode.enum';
import type { PlaceBetRequestBet } from '@modules/betslip/models/place-bet';
import type { CouponData, MyBetCouponData, PreviewCouponData } from '@modules/coupon/models/coupon-data';
import { CouponFormat } from '@modules/shared/enums/coupon-format.enum';
import type { MyBet, MyBetItem, MyBetPart, MyBetRate } from '@modules/shared/models/my-bet';

/**
 * One picture on the kit page. The name is also its tracking key there, so it has to be unique.
 */
export interface CouponSample {
  readonly name: string;
  readonly data: CouponData;
  /** As the printer gets it after it has refused the whole coupon. */
  readonly isShort?: boolean;
  /**
   * Counts as false when left out, just as `isShort` does.
   */
  readonly needsConfirmation?: boolean;
}

/**
 * Falls 41 minutes after the first match starts and before the other two, which fits the first one
 * being live.
 */
const created = '2025-10-18T16:41:00';
const CODE = 'KV7QM2RTX9A';

/**
 * Writes decimal odds in all three notations: 2.45 gives "145/100" and "+145", 1.55 gives "55/100"
 * and "-182". The decimal has to be above 1, because at exactly 1 the American form divides by
 * zero.
 */
const rate = (decimal: number): MyBetRate => ({
  decimal,
  fractional: `${Math.round(100 * decimal - 100)}/100`,
  american: decimal < 2 ? `${Math.round(-100 / (decimal - 1))}` : `+${Math.round(100 * decimal - 100)}`,
});

/**
 * One id serves the selection, its market and the match. The league is split at " - " into sports
 * groups numbered from 0, so "Loteria - Brasil" makes two and the football league three. The cast
 * hides fields that are not set: code that reads another one gets undefined.
 */
const item = (id: number, date: string, league: string, match: string, pick: readonly [string, string], odds: number) =>
  ({
    selection: { id, name: pick[1], market: { id, name: pick[0] } },
    match: {
      id,
      name: match,
      date,
      sportsGroups: league.split(' - ').map((name, group) => ({ id: group, name, label: name })),
    },
    rate: rate(odds),
    isBanker: false,
  }) as MyBetItem;

const league = 'Futebol - Brasil - Liga do Planalto';
/**
 * The order matters: `single` takes the first item and `pairs` picks by position, so exactly three
 * items are expected.
 */
const items: readonly MyBetItem[] = [
  {
    ...item(1, '2025-10-18T16:00', league, 'Vila Ipê vs Atlético Jacarandá', ['Resultado final', 'Vila Ipê'], 2.45),
    isLive: true,
  },
  item(
    2,
    '2025-10-18T18:30',
    league,
    'Ferroviários da Serra vs Aurora do Norte Futebol Clube',
    ['Resultado final', 'Ferroviários da Serra'],
    1.55,
  ),
  item(
    3,
    '2025-10-18T20:00',
    'Tênis - Brasil - Circuito dos Campos',
    'C. Arruda vs N. Valdez',
    ['Vencedor', 'N. Valdez'],
    1.86,
  ),
];

/**
 * Net is what remains after tax: 30 with a tax of 3.6 leaves 26.4.
 */
const money = (gross: number, tax = 0) => ({ gross, net: gross - tax, tax });
const part = (betItems: readonly MyBetItem[], gross: number) => ({ betItems, stake: money(gross) }) as MyBetPart;

/**
 * The base of the other bets. Its odds are 2.45 × 1.55 × 1.86, about 7.06, and a stake of 30 wins
 * 211.90.
 */
const combi: MyBetCouponData = {
  type: 'combi',
  id: 48120655,
  uuid: CODE,
  created,
  currency: 'BRL',
  bets: [part(items, 30)],
  totalStake: money(30),
  possibleWinnings: { min: 211.9, max: 211.9 },
  totalRate: rate(7.06),
  couponFormat: CouponFormat.SPORTSBOOK,
};
const single: MyBetCouponData = { ...combi, type: 'single', bets: [part(items.slice(0, 1), 30)] };
/**
 * All ways to take two of the three items: first and second, first and third, second and third.
 */
const pairs = [items.slice(0, 2), [items[0]!, items[2]!], items.slice(1)];
/**
 * Three pairs at 10 each make up the inherited total of 30. The least win is the weakest pair
 * alone, 10 × 1.55 × 1.86 = 28.83; the greatest is all three together, 37.975 + 45.57 + 28.83,
 * rounded to 112.38.
 */
const system: MyBetCouponData = {
  ...combi,
  type: 'system',
  bets: pairs.map((pair) => part(pair, 10)),
  possibleWinnings: { min: 28.83, max: 112.38 },
};

/**
 * The same items in the form of a request to place a bet, where the selection's id goes in as the
 * hash. The items have a stake of 0 because the amount stands on the bet as a whole.
 */
const previewBet: PlaceBetRequestBet = {
  bet_items: items.map(({ selection, rate: odds, isBanker }) => ({
    is_banker: isBanker,
    hash: selection.id,
    rate: odds as PlaceBetRequestBet['bet_items'][number]['rate'],
    stake: 0,
  })),
  total_stake: 30,
  type: 'combi',
};
/**
 * The boost of 1.1 is already in the odds: 7.06 × 1.1 is about 7.77, and 30 × 7.77 gives 233.10.
 */
const preview: PreviewCouponData = {
  type: 'combi',
  bet_mode: BetMode.real,
  rate_type: 'decimal',
  currency: 'BRL',
  tax: null,
  bets: [previewBet],
  totalStake: money(30),
  possibleWinnings: { min: 0, max: 233.1 },
  totalRate: rate(7.77),
  cacheId: '73005182',
  boostValue: '1.1',
};

/**
 * Has just the fields listed, despite the cast. After tax the payout is 211.90 - 27.29 = 184.61.
 * The sample with a document replaces status and payout.
 */
const paidBet = {
  id: 48120655,
  currency: 'BRL',
  totalStake: money(30),
  payout: money(211.9, 27.29),
  status: { label: 'won' },
} as MyBet;

/**
 * The seven numbers are one pick, joined by commas in a single selection name.
 */
const lottery: MyBetCouponData = {
  ...single,
  couponFormat: CouponFormat.LOTTERY,
  bets: [
    part(
      [
        item(
          4,
          '2025-10-18T21:00',
          'Loteria - Brasil',
          'Sorteio da Serra',
          ['Sete números', '4,11,17,23,38,42,9'],
          350,
        ),
        item(5, '2025-10-18T21:00', 'Loteria - Brasil', 'Sorteio do Vale', ['Soma', 'par'], 1.9),
      ],
      5,
    ),
  ],
};

/**
 * One row of the daily report, with the same transaction count in all three places. Amounts are
 * strings, so nothing adds them up here. In the sample, income is cash in plus returns, 2280.50 +
 * 35.00 = 2315.50, and the difference takes off cash out: 2315.50 - 850.25 = 1465.25.
 */
const group = (merchants: string, terminals: string, total: string, transactionsCount: number) => ({
  currency: 'BRL',
  merchants: { amount: merchants, transactionsCount },
  terminals: { amount: terminals, transactionsCount },
  total: { amount: total, transactionsCount },
});

/** Every coupon that the app prints. */
export const couponSamples: readonly CouponSample[] = [
  { name: 'combinada', data: combi },
  { name: 'combinada sem os jogos', data: combi, isShort: true },
  { name: 'simples', data: { ...single, totalStake: money(30, 3.6), tax: 0.12, isReprint: true } },
  { name: 'simples múltipla', data: { ...combi, type: 'single', bets: items.map((pick) => part([pick], 10)) } },
  {
    name: 'sistema, cópia',
    data: { ...system, isCopy: true, bets: [part([{ ...items[0]!, isBanker: true }, items[1]!], 10), ...system.bets] },
  },
  { name: 'virtual compacto', data: { ...single, couponFormat: CouponFormat.VIRTUAL_COMPACT } },
  { name: 'loteria', data: lottery },
  {
    name: 'jackpot',
    data: {
      type: 'jackpot',
      id: 48120656,
      uuid: CODE,
      created,
      currency: 'BRL',
      totalStake: money(8),
      possibleWinnings: { min: 500, max: 250_000 },
      numberOfLines: 4,
      stakePerLine: 2,
      markets: items.map(({ match, selection }) => {
        // "C. Arruda vs N. Valdez" becomes home and away. A match name without " vs " would leave
        // away empty.
        const [home = '', away = ''] = match.name.split(' vs ');
        return {
          match: { ...match, participants: { home, away } },
          selections: [
            { name: selection.name, isSelected: true },
            { name: 'empate', isSelected: true },
            { name: away, isSelected: false },
          ],
        };
      }),
    },
  },
  { name: 'prévia', data: preview },
  {
    name: 'prévia de sistema',
    data: {
      ...preview,
      type: 'system',
      systemData: { types: [{ label: '2/3', numberOfBets: 3, stakePerBet: 10 }], numberOfBets: 3 },
    },
  },
  { name: 'bilhete de troca', data: combi, needsConfirmation: true },
  { name: 'pagamento', data: { type: 'payoutConfirmation', myBet: paidBet } },
  {
    name: 'pagamento com documento',
    data: {
      type: 'extraPayoutConfirmation',
      myBet: { ...paidBet, status: { label: 'return' }, payout: money(30) },
      userName: 'Rafael',
      userSurname: 'Moura',
      userId: '123.456.789-09',
    },
  },
  {
    name: 'relatório',
    data: {
      type: 'dailyReport',
      dailyReportResponse: {
        dateFrom: '2025-10-17T00:00:00',
        dateTo: '2025-10-18T23:59:59',
        summary: {
          cashIn: group('820.00', '1460.50', '2280.50', 64),
          returns: group('0.00', '35.00', '35.00', 2),
          cashOut: group('610.25', '240.00', '850.25', 11),
        },
      },
      incomeMerchants: '820.00',
      incomeTerminals: '1495.50',
      incomeTotal: '2315.50',
      difference: '1465.25',
    },
  },
  { name: 'entrada de caixa', data: { type: 'merchant', qrCodeValue: 'merchant:Y2FtaWxhOmpvw6NvLTQ3MTE=' } },
  {
    name: 'saque do terminal',
    data: { type: 'terminalCashout', uuid: '7HQ2MXR9TKA', amountOnCoupon: 37.5, currencyCode: 'BRL' },
  },
  {
    name: 'terminal mapeado',
    data: { type: 'terminalMapperConfirmation', terminalMapResponse: { name: 'santa-aurora-03' } },
  },
];
