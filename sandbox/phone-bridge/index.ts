import type { AppKind } from '@environments';
import { readFile } from 'node:fs/promises';

const phoneApps: readonly AppKind[] = ['mobile-android-app', 'mobile-android-app-google-play', 'mobile-ios-app'];

/** The scripts that bring a phone around the app; empty for the editions that run in a browser. */
export async function phoneBridgeScript(app: AppKind): Promise<string> {
  const files = phoneApps.includes(app) ? ['phone-bridge.js', 'fingerprint.js'] : [];
  return (await Promise.all(files.map((file) => readFile(`sandbox/phone-bridge/${file}`, 'utf8')))).join('');
}
