import type { AppKind } from '@environments';
import { readFile } from 'node:fs/promises';
import type { MachineKeys } from './scripted-terminal';

const machines: readonly AppKind[] = ['terminal', 'terminal-top-display'];

/** The script that brings a machine around the page; empty for the editions that run without. */
export async function terminalHostScript(app: AppKind, keys: () => MachineKeys): Promise<string> {
  if (!machines.includes(app)) {
    return '';
  }
  const script = await readFile('sandbox/terminal-host/terminal-host.js', 'utf8');
  return `${script}\nstartTerminalHost(${JSON.stringify(keys())}, ${app === 'terminal-top-display'});\n`;
}
