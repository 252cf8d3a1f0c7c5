/** The user information as the app receives it; every field may be absent. */
export type UserInfo = Readonly<Record<string, unknown>>;

/** A player in good standing: nothing waits for an answer, so no dialog opens after sign-in. */
const standing: UserInfo = {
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

/** The accounts that exist from the start, by login. */
export const players: Readonly<Record<string, UserInfo>> = {
  marina: { ...standing, login: 'marina', first_name: 'Marina' },
  rafael: { ...standing, login: 'rafael', first_name: 'Rafael', total_deposit_number: 0 },
};
