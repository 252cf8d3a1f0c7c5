/*
 * Compares the wallet as `name: value` texts, so that order, wording and format are checked at
 * once.
 */
import { describeWallet } from './wallet-lines';

/**
 * The bonus fields differ on purpose: UKGC shows `bonus_part`, 30.00, the other licences
 * `bonus_balance`, 50. The single decimal of `real_part` shows the padding to 1,020.50.
 */
const balance = {
  balance: 1248.5,
  currency: 'BRL',
  bonus_balance: '50.00',
  bonus_part: '30.00',
  real_part: '1020.5',
  bonus_multiplier: 2,
  saved_win: 12.5,
};

it.each([
  [
    'one by one under UKGC',
    balance,
    true,
    [
      'Balanço real: 1,248.50 BRL',
      'Depósito bloqueado: 1,020.50 BRL',
      'Valor do bônus: 30.00 BRL (X2)',
      'Multiplicador: 12.50 BRL',
    ],
  ],
  [
    'as they come elsewhere',
    balance,
    false,
    ['Balanço real: 1248.5 BRL', 'Valor do bônus: 50 BRL (X2)', 'Ganho guardado: 12.5 BRL'],
  ],
  [
    'without a saved win or a multiplier that there is none of',
    { ...balance, bonus_multiplier: 0, saved_win: 0 },
    false,
    ['Balanço real: 1248.5 BRL', 'Valor do bônus: 50 BRL'],
  ],
])('lists the money %s', (_, answer, isUkgc, lines) => {
  expect(describeWallet(answer, isUkgc).map(({ name, value }) => `${name}: ${value}`)).toEqual(lines);
});
