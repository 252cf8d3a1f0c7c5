/** Notices that the browser session shows once after each sign-in: "true" stands for seen. */
export const RESTRICTION_NOTICE = 'hasBeenRestrictionInfoDisplayed';
export const AGE_NOTICE = 'hasBeenAgeVerificationInfoDisplayed';

export function isNoticeSeen(notice: string): boolean {
  return sessionStorage.getItem(notice) === 'true';
}

export function setNoticeSeen(notice: string, isSeen: boolean): void {
  sessionStorage.setItem(notice, String(isSeen));
}

export function resetNotices(): void {
  [RESTRICTION_NOTICE, AGE_NOTICE].forEach((notice) => setNoticeSeen(notice, false));
}
