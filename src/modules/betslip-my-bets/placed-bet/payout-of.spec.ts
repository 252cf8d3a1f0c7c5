/*
 * Runs one table of bets through the four payout functions and compares all the results at once.
 * Each row shows where the functions agree and where they part.
 */
import type { MyBet, MyBetStatus } from '@modules/shared/models/my-bet';
import { cashToHandOver, cashToPrepare, payoutOf, payoutOnPaper } from './payout-of';

/**
 * Lies between the 900 and 5000 of the winning rows: on paper the first stays 900, the second
 * loses its 750 tax.
 */
const TAX_THRESHOLD = 1000;

it.each<[string, MyBetStatus, MyBet['payout'], object]>([
  [
    'a taxed win',
    'won',
    { gross: 5000, tax: 750, net: 4250 },
    { balance: 4250, toPrepare: 4250, toHandOver: 4250, paper: 4250 },
  ],
  [
    'a win below the threshold',
    'won',
    { gross: 900, tax: 135, net: 765 },
    { balance: 765, toPrepare: 765, toHandOver: 765, paper: 900 },
  ],
  [
    'a returned bet',
    'return',
    { gross: 120, tax: 10, net: 110.005 },
    { balance: 120, toPrepare: 100, toHandOver: 110.005, paper: 100 },
  ],
  ['a lost bet', 'lost', { gross: 0, tax: 0, net: 0 }, { balance: 0, toPrepare: 0, toHandOver: 0, paper: 0 }],
])('tells what %s has paid', (_, label, payout, amounts) => {
  // The stake of 100 differs from the returned bet's gross 120 and net 110.005, so each result
  // reveals which amount was read.
  const bet = { totalStake: { gross: 100 }, payout, status: { label } } as MyBet;
  expect({
    balance: payoutOf(bet),
    toPrepare: cashToPrepare(bet),
    toHandOver: cashToHandOver(bet),
    paper: payoutOnPaper(bet, TAX_THRESHOLD),
  }).toEqual(amounts);
});
