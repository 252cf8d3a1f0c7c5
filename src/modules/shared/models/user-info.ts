import { UserType } from '../enums/user-type.enum';

/** The user API's answer about the one who asks, signed in or not. Every field may be absent. */
export interface UserInfo {
  readonly status?: GetInfoStatus;
  /** Names the socket channel of this user; not the session of the requests. */
  readonly session?: string;
  readonly user_type?: UserType;
  readonly id?: number | string;
  readonly login?: string;
  readonly first_name?: string;
  /** The account's country. */
  readonly country?: string;
  /** The country of the connection's address. */
  readonly country_ip?: string;
  readonly country_over_country_ip?: boolean;
  readonly csrf_token?: string;
  readonly verified?: boolean;
  readonly verification_time_exceeded?: boolean;
  readonly is_full_data?: boolean;
  readonly temporary_account?: boolean;
  readonly ukgc_restricted_player?: boolean;
  /** New terms wait for an answer. */
  readonly accept_new_terms?: boolean;
  readonly parent_id?: number | string | null;
  readonly terms_version?: string;
  readonly can_be_block_via_reality_check_popup?: boolean;
  /** When the user is asked for missing data: "on_login", "on_deposit", "on_withdrawal". */
  readonly missing_data_popup?: readonly string[] | null;
  readonly last_login_at?: string;
  readonly current_server_time?: string;
  readonly registered_via_authologic?: boolean;
  readonly pending_pnp_transaction?: number | string | null;
  /** False: the consent to data processing is missing. */
  readonly gdpr_agreements?: boolean;
  readonly has_limits?: boolean;
  /** The password has to be changed. */
  readonly restore_password?: boolean;
  readonly parallel_limits_popup?: boolean;
  readonly confirm_location?: boolean;
  readonly extra_data_popup_threshold_lock?: boolean;
  readonly can_verify_age_by_payment?: boolean;
  /** "dutch_blocked_payment" keeps bets from being placed. */
  readonly blocked_reason?: string;
  readonly rg_license_type?: RgLicenseType;
  readonly is_special_user?: boolean;
  readonly affiliate_id?: number | string | null;
  /** This and the next two come only with slider data. */
  readonly roles?: readonly string[];
  readonly used_bonuses?: readonly string[];
  readonly total_deposit_number?: number;
  /** Names of our own: the operator's real ones go here. */
  readonly authologic_register?: boolean;
  readonly pay_and_play_register?: boolean;
  readonly email_verified?: boolean;
}

/** The times of a visit as the server tells them; empty where it doesn't. */
export interface SessionTime {
  readonly lastLoginAt: string;
  readonly currentServerTime: string;
}

/** What promotions ask about the signed-in user. */
export interface WalletInfoMisc {
  readonly roles: readonly string[];
  readonly usedBonuses: readonly string[];
  readonly depositMadeCount: number;
}

/** How the user API, and the payment provider's sign-in, answer the question who is there. */
export enum GetInfoStatus {
  logout = 'logout',
  logged = 'logged',
  notLogged = 'not_logged',
  /** The sign-in at the payment provider was given up. */
  aborted = 'aborted',
  /** The account at the payment provider is not active. */
  inactive = 'inactive',
}

/** The regulators under whose licence an account plays. */
export enum RgLicenseType {
  IAUI = 'iaui',
  UKGC = 'ukgc',
  MOF = 'mof',
  MGA = 'mga',
  CIL = 'cil',
}
