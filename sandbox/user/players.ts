/** The user information as the app receives it; every field may be absent. */
export type UserInfo = Readonly<Record<string, unknown>>;

export interface Player {
  readonly info: UserInfo;
  readonly details: PlayerDetails;
}

export interface PlayerDetails {
  readonly login: string;
  readonly email: string;
  readonly telephone: string;
  readonly first_name: string;
  readonly last_name: string;
  readonly address_1: string;
  readonly address_2: string;
  readonly city: string;
  readonly postal_code: string;
}

/** A player in good standing: nothing waits for an answer, so no dialog opens after sign-in. */
const goodStanding: UserInfo = {
  user_type: 'p',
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
  rg_license_type: 'mga',
  missing_data_popup: [],
  roles: [],
  used_bonuses: [],
  total_deposit_number: 3,
};

const marina: PlayerDetails = {
  login: 'marina',
  email: 'marina@korvano.example',
  telephone: '+55 11 90000-0001',
  first_name: 'Marina',
  last_name: 'Sampaio Duarte',
  address_1: 'Rua das Jabuticabeiras, 120',
  address_2: 'Apto. 31',
  city: 'São Paulo',
  postal_code: '01000-001',
};

const rafael: PlayerDetails = {
  login: 'rafael',
  email: 'rafael@korvano.example',
  telephone: '+55 21 90000-0002',
  first_name: 'Rafael',
  last_name: 'Brandão',
  address_1: 'Avenida do Mirante, 8',
  address_2: '',
  city: 'Rio de Janeiro',
  postal_code: '20000-002',
};

/** The accounts that exist from the start, by login. */
export const players: Readonly<Record<string, Player>> = {
  marina: { details: marina, info: { ...goodStanding, login: 'marina', first_name: 'Marina' } },
  rafael: {
    details: rafael,
    info: { ...goodStanding, login: 'rafael', first_name: 'Rafael', total_deposit_number: 0 },
  },
};
