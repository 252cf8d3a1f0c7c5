import { UserType } from '@modules/shared/enums/user-type.enum';

/** The user API's answer about the one who asks, signed in or not. Every field may be absent. */
export interface UserInfo {
  readonly status?: GetInfoStatus;
  readonly user_type?: UserType;
  readonly first_name?: string;
  /** The account's country. */
  readonly country?: string;
  /** The country of the connection's address. */
  readonly country_ip?: string;
  readonly csrf_token?: string;
  readonly verified?: boolean;
  readonly is_full_data?: boolean;
  readonly temporary_account?: boolean;
  readonly ukgc_restricted_player?: boolean;
}

export enum GetInfoStatus {
  logged = 'logged',
  notLogged = 'not_logged',
}
