import type { InboxMessage } from '@modules/inbox/inbox-message';
import type { UserType } from '@modules/shared/enums/user-type.enum';
import type { UserBalance } from '@modules/shared/models/user-balance';
import type { UserInfo } from '@modules/shared/models/user-info';
import type { LoginResponse } from '@modules/user-manager/models/login-response';
import { LoginResponseStatus } from '@modules/user-manager/models/login-response';
import type { Profile } from '@modules/user-manager/models/profile';
import type { UserDocuments } from '@modules/user-manager/models/user-documents';
import type { QueuedFreespins } from '@modules/user-manager/models/wallet-records';
import { firstBonuses, firstFreeSpins } from './first-bonuses';
import { firstDocuments } from './first-documents';
import { firstLimits } from './first-limits';
import { firstMessages } from './first-messages';
import { BonusChanges, PlayerBonuses } from './player-bonuses';
import { PlayerLimits, StartingLimits } from './player-limits';
import { Player, PlayerDetails, firstPassword, playerLikeMarina, players } from './players';
import { Purse } from './purse';
import { states } from './states';

/** What tests change in an account. */
export interface AccountChanges {
  readonly info?: UserInfo;
  readonly balance?: Partial<UserBalance>;
  readonly password?: string;
  readonly profile?: Profile;
  readonly documents?: UserDocuments;
  /** In place of all that were set. */
  readonly limits?: StartingLimits;
  /** In place of all others. */
  readonly messages?: readonly InboxMessage[];
  readonly bonuses?: BonusChanges;
  /** In place of all others. */
  readonly freeSpins?: readonly QueuedFreespins[];
  /** Fields of the next answer to a right password; with a status other than "success" nobody is signed in by it. */
  readonly signIn?: LoginResponse;
}

const firstProfile: Profile = {
  language: 'br',
  languages: [
    { id: 'br', name: 'Português' },
    { id: 'en', name: 'Inglês' },
  ],
  state_choices: { choices: states },
  gdpr_personal_data_processing: 1,
  gdpr_email_contact: 1,
  gdpr_sms_contact: 0,
  gdpr_web_notifications: 0,
  gdpr_phone_contact: 0,
};

/** One user as the operator knows them now. */
export class Account {
  details: PlayerDetails;
  readonly isBlocked: boolean;
  readonly purse: Purse;
  limits: PlayerLimits;
  readonly isAskedForCode: boolean;
  isInactive: boolean;
  /** Until then the player has shut the account, in milliseconds since the epoch. */
  blockedUntil = 0;
  password = firstPassword;
  info: UserInfo;
  /** What can be changed of it; the personal data are those of the details. */
  profile: Profile = firstProfile;
  documents: UserDocuments;
  /** The latest first. */
  messages: readonly InboxMessage[];
  readonly bonuses: PlayerBonuses;
  freeSpins: readonly QueuedFreespins[];
  /** What the betslip does when odds change: "none", "accept_any" or "accept_higher". */
  oddsBetslipBehavior = 'none';
  /** Where withdrawals by bank go. */
  bankAccount?: Readonly<Record<string, string>>;
  /** Each counts once. */
  readonly usedPromoCodes = new Set<string>();
  /** The reference of each message with a code, and the telephone number that it went to. */
  readonly sentCodes = new Map<string, string>();
  /** In a row, since the last right one or the last warning. */
  wrongPasswords = 0;
  private signIn: AccountChanges['signIn'];

  constructor({ details, info, balance, ...access }: Player) {
    this.details = details;
    this.isBlocked = !!access.isBlocked;
    this.isAskedForCode = !!access.isAskedForCode;
    this.isInactive = !!access.isInactive;
    this.info = info;
    this.purse = new Purse(balance);
    this.limits = new PlayerLimits(firstLimits(details.login), this.purse);
    this.documents = firstDocuments(details.login);
    this.messages = firstMessages(details.login);
    this.bonuses = new PlayerBonuses(firstBonuses[details.login]);
    this.freeSpins = firstFreeSpins[details.login] ?? [];
  }

  change(changes: AccountChanges): void {
    const { info, balance, limits, password, profile, documents, messages, bonuses, freeSpins, signIn } = changes;
    this.info = { ...this.info, ...info };
    this.purse.set(balance ?? {});
    // Who is said to have no limits has none.
    const newLimits = limits ?? (info?.has_limits === false ? { isPlain: this.limits.isPlain } : undefined);
    this.limits = newLimits ? new PlayerLimits(newLimits, this.purse) : this.limits;
    this.password = password ?? this.password;
    this.profile = { ...this.profile, ...profile };
    this.documents = { ...this.documents, ...documents };
    this.messages = messages ?? this.messages;
    this.bonuses.change(bonuses ?? {});
    this.freeSpins = freeSpins ?? this.freeSpins;
    this.signIn = signIn ? { ...this.signIn, ...signIn } : this.signIn;
  }

  /** Money that pays bets until it expires, with any that was there before. */
  giveBonus(amount: number, time: string): void {
    const { expiry_date: end } = this.bonuses.give(amount);
    const { bonus_expire: formerEnd = '' } = this.purse.balance;
    this.purse.book('bonus', amount, time, 'bonus');
    this.purse.set({ bonus_expire: formerEnd > end ? formerEnd : end });
  }

  /** The answer to a right password, or to the code that was asked for after it. */
  takeSignInAnswer(hasCode = false): LoginResponse {
    const answer = { ...this.nextStep(hasCode), user: this.details.login, ...this.signIn };
    this.signIn = undefined;
    return answer;
  }

  private nextStep(hasCode: boolean): LoginResponse {
    if (this.isAskedForCode && !hasCode) {
      return { status: LoginResponseStatus.TWO_FACTOR_AUTHENTICATION, channel: 1 };
    }
    return this.isInactive ? { run_action: 'user.sms_activate_account' } : { status: LoginResponseStatus.SUCCESS };
  }
}

/** Everybody who has an account. */
export class Accounts {
  private readonly byLogin = new Map(players.map((player) => [player.details.login, new Account(player)]));

  /** By login or e-mail address. */
  find(name: string): Account | undefined {
    return this.byLogin.get(name) ?? [...this.byLogin.values()].find(({ details }) => details.email === name);
  }

  ofType(type: UserType): readonly Account[] {
    return [...this.byLogin.values()].filter(({ info }) => info.user_type === type);
  }

  add(player: Player): void {
    this.byLogin.set(player.details.login, new Account(player));
  }

  /** An unknown login gets an account like Marina's. */
  change(login: string, changes: AccountChanges): void {
    const account = this.byLogin.get(login) ?? new Account(playerLikeMarina(login));
    account.change(changes);
    this.byLogin.set(login, account);
  }
}
