import { hashString } from '@modules/shared/helpers/hash-string';

/** Tells devices apart by what their browser says of them. Empty where it says nothing: a sign-in needs no fingerprint. */
export function computeDeviceFingerprint({ navigator, screen }: Window): string {
  try {
    const { userAgent, languages, maxTouchPoints, hardwareConcurrency } = navigator;
    const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
    const { width, height, colorDepth } = screen;
    return hashString(
      [userAgent, languages, timeZone, width, height, colorDepth, maxTouchPoints, hardwareConcurrency].join('|'),
    );
  } catch {
    return '';
  }
}
