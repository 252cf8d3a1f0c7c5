import { cpSync, rmSync, writeFileSync } from 'node:fs';

/** A copy of the built app; the bare page stands in the same folder, so that both come from the same server. */
export const appCopy = 'tmp/bench';

export const barePageAddress = '/bare-page.html';

export function copyApp(): void {
  rmSync(appCopy, { recursive: true, force: true });
  cpSync(process.env['BUILT_APP'] ?? 'dist/app', appCopy, { recursive: true });
}

export function writeBarePage(html: string): void {
  writeFileSync(appCopy + barePageAddress, html);
}
