/** Notices that the browser session shows once after each sign-in: "true" stands for seen. */
export const RESTRICTION_NOTICE = 'hasBeenRestrictionInfoDisplayed';
export const AGE_NOTICE = 'hasBeenAgeVerificationInfoDisplayed';

export function isNoticeSeen(notice: string): boolean {
  return sessionStorage.getItem(notice) === 'true';
}

export function resetNotices(): void {
  for (const notice of [RESTRICTION_NOTICE, AGE_NOTICE]) {
    sessionStorage.setItem(notice, 'false');
  }
}
