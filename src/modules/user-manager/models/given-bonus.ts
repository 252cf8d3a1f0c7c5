import { operatorNow } from '@modules/shared/helpers/operator-time';
import { BonusStatus } from './bonus-status.enum';
import { UserBonus } from './wallet-records';

type Given = Pick<UserBonus, 'rawStatus' | 'expiryDate'>;

/** A bonus without a readable date is neither active nor, by its date, expired. */
export function isActiveBonus({ rawStatus, expiryDate }: Given, now = operatorNow()): boolean {
  return rawStatus === BonusStatus.active && Date.parse(expiryDate) > now;
}

export function isExpiredBonus({ rawStatus, expiryDate }: Given, now = operatorNow()): boolean {
  return rawStatus !== BonusStatus.active || Date.parse(expiryDate) < now;
}
