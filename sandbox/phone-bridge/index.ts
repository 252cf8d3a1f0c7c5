import { readFile } from 'node:fs/promises';
import type { AppKind } from '../../src/environments';

const phoneApps: readonly AppKind[] = ['mobile-android-app', 'mobile-android-app-google-play', 'mobile-ios-app'];

/** The script that brings a phone around the app; empty for the editions that run in a browser. */
export async function phoneBridgeScript(app: AppKind): Promise<string> {
  return phoneApps.includes(app) ? readFile('sandbox/phone-bridge/phone-bridge.js', 'utf8') : '';
}
