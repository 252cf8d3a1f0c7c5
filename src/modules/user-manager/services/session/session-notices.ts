import { keptInSession } from '@modules/shared/services/storage/browser-storage';

/** Notices that the browser session shows once after each sign-in: "true" stands for seen. */
export const RESTRICTION_NOTICE = 'hasBeenRestrictionInfoDisplayed';
export const AGE_NOTICE = 'hasBeenAgeVerificationInfoDisplayed';

export function isNoticeSeen(notice: string): boolean {
  return keptInSession.get(notice) === 'true';
}

export function setNoticeSeen(notice: string, isSeen: boolean): void {
  keptInSession.set(notice, String(isSeen));
}

export function resetNotices(): void {
  [RESTRICTION_NOTICE, AGE_NOTICE].forEach((notice) => setNoticeSeen(notice, false));
}
