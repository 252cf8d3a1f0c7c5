/*
 * Defines the accounts that the sandbox starts with, each as a set of differences from one plain
 * player. `playerLikeMarina` lays what is given over the shared defaults for details, info and
 * balance, and `machineLike` uses it in turn for a shop's machine. The list `players` is built
 * once, when the module loads, so a date made with `inDays` counts from that moment. Most entries
 * differ in a single trait, such as a blocked account or terms yet to be accepted, which makes
 * each login a test case of its own.
 */
import { UserType } from '@modules/shared/enums/user-type.enum';
import type { UserBalance } from '@modules/shared/models/user-balance';
import type { UserInfo } from '@modules/shared/models/user-info';
import { RgLicenseType } from '@modules/shared/models/user-info';
import type { AccountDetails } from '@modules/user-manager/models/account-details';
import { inDays } from './player-bonuses';

/**
 * The flags are optional, and one that is absent means that this obstacle to signing in doesn't
 * exist.
 */
export interface Player {
  /**
   * Repeats the login and the first name from `details`; `playerLikeMarina` copies them so that
   * both agree.
   */
  readonly info: UserInfo;
  readonly balance: UserBalance;
  readonly details: PlayerDetails;
  /** The right password too is refused. */
  readonly isBlocked?: boolean;
  /** Each sign-in needs a code that comes by e-mail. */
  readonly isAskedForCode?: boolean;
  /** The code from the SMS hasn't been entered yet: nobody can sign in. */
  readonly isInactive?: boolean;
}

/** Nobody is without a login. */
export type PlayerDetails = AccountDetails & { readonly login: string };

/** Everybody's at first. */
export const firstPassword = 'sandbox-1';

/** A player in good standing: nothing waits for an answer, so no dialog opens after sign-in. */
const goodStanding: UserInfo = {
  user_type: UserType.player,
  country: 'BR',
  verified: true,
  is_full_data: true,
  temporary_account: false,
  accept_new_terms: false,
  confirm_location: false,
  ukgc_restricted_player: false,
  can_verify_age_by_payment: false,
  gdpr_agreements: true,
  has_limits: true,
  restore_password: false,
  rg_license_type: RgLicenseType.MGA,
  missing_data_popup: [],
  roles: [],
  used_bonuses: [],
  total_deposit_number: 3,
};

/**
 * `balance` and `points` are numbers, but the bonus amounts are strings with two decimals, and a
 * player's own values have to keep to that.
 */
const noBonus: UserBalance = {
  balance: 250,
  currency: 'BRL',
  bonus_balance: '0.00',
  bonus_part: '0.00',
  real_part: '0.00',
  bonus_multiplier: 0,
  bonus_code: '',
  bonus_divided_multiplier: false,
  saved_win: 0,
  points: 120,
  promo_deposit: 0,
  cash_used_in_session: '0.00',
  reality_check: null,
  confirm_limits: [],
};

/**
 * Whatever a player doesn't replace stays as it is here, so several accounts share this telephone
 * number and address.
 */
const marinasDetails: PlayerDetails = {
  login: 'marina',
  email: 'marina@example.test',
  telephone: '+55 11 90000-0001',
  first_name: 'Marina',
  last_name: 'Sampaio Duarte',
  address_1: 'Rua das Jabuticabeiras, 120',
  address_2: 'Apto. 31',
  city: 'São Paulo',
  state: 'SP',
  postal_code: '01000-001',
};

/** A plain player, who differs from Marina in what is given. */
export function playerLikeMarina(
  login: string,
  {
    details,
    info,
    balance,
    ...access
  }: { details?: Partial<PlayerDetails> } & Partial<Omit<Player, 'balance' | 'details'>> & {
      /**
       * Partial, so that a call can name a few fields only; `noBonus` supplies the others.
       */
      balance?: Partial<UserBalance>;
    } = {},
): Player {
  const allDetails = { ...marinasDetails, login, email: `${login}@example.test`, ...details };
  // The copies are shallow: arrays such as `roles`, `used_bonuses` and `confirm_limits` are the
  // same objects for all players who don't bring their own. Replace them instead of pushing to
  // them, or the change shows up in every such account. `access` holds just the sign-in flags,
  // since details, info and balance have been taken out of it.
  return {
    details: allDetails,
    info: { ...goodStanding, login, first_name: allDetails.first_name, ...info },
    balance: { ...noBonus, ...balance },
    ...access,
  };
}

/** A machine of a shop. Its money is the cash that its customers have put in. */
export function machineLike(name: string): Player {
  // The empty names and the zeros are needed: without them the machine would inherit a person's
  // name, a balance of 250 and 120 points. The rest, such as the address and the good standing,
  // does come from the defaults.
  return playerLikeMarina(name, {
    details: { first_name: '', last_name: '' },
    info: { user_type: UserType.terminal },
    balance: { balance: 0, points: 0 },
  });
}

/** The accounts that exist from the start. */
export const players: readonly Player[] = [
  playerLikeMarina('marina'),
  playerLikeMarina('rafael', {
    details: {
      telephone: '+55 21 90000-0002',
      first_name: 'Rafael',
      last_name: 'Brandão',
      address_1: 'Avenida do Mirante, 8',
      address_2: '',
      city: 'Rio de Janeiro',
      state: 'RJ',
      postal_code: '20000-002',
    },
    info: { total_deposit_number: 0 },
    balance: {
      bonus_balance: '50.00',
      bonus_part: '50.00',
      bonus_multiplier: 2,
      bonus_code: 'BEMVINDO50',
      bonus_expire: '2036-12-31T23:59:59Z',
    },
  }),
  playerLikeMarina('beatriz', {
    details: { first_name: 'Beatriz', last_name: 'Lacerda' },
    info: { verified: false, verification_time_exceeded: true },
  }),
  playerLikeMarina('caio', { details: { first_name: 'Caio', last_name: 'Peixoto' }, info: { accept_new_terms: true } }),
  playerLikeMarina('tiago', { details: { first_name: 'Tiago', last_name: 'Moura' }, isBlocked: true }),
  playerLikeMarina('valentina', {
    details: { first_name: 'Valentina', last_name: 'Queiroz' },
    isAskedForCode: true,
  }),
  playerLikeMarina('anselmo', { details: { first_name: 'Anselmo', last_name: 'Teixeira' }, isInactive: true }),
  playerLikeMarina('jussara', {
    details: { first_name: 'Jussara', last_name: 'Farias' },
    info: { restore_password: true },
  }),
  playerLikeMarina('iracema', {
    details: { first_name: 'Iracema', last_name: 'Nogueira' },
    info: { gdpr_agreements: false },
  }),
  playerLikeMarina('helena', {
    details: { first_name: 'Helena', last_name: 'Vasques' },
    balance: {
      balance: 248.5,
      bonus_balance: '20.00',
      bonus_part: '20.00',
      bonus_code: 'VOLTA20',
      bonus_expire: inDays(25),
      points: 450,
    },
  }),
  playerLikeMarina('osvaldo', {
    details: { first_name: 'Osvaldo', last_name: 'Prates' },
    // The cashier of a shop.
    info: { user_type: UserType.merchant },
  }),
  playerLikeMarina('camila', {
    details: { first_name: 'Camila', last_name: 'Arruda' },
    info: { user_type: UserType.merchant },
  }),
  playerLikeMarina('joaquim', {
    details: { first_name: 'Joaquim', last_name: 'Seabra' },
    info: { user_type: UserType.merchant },
  }),
  playerLikeMarina('otavio', { details: { first_name: 'Otávio', last_name: 'Meireles' } }),
];
