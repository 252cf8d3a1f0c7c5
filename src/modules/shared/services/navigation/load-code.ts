import { lacksCode } from './lacks-connection';

/** How to ask again for the code that couldn't be had. */
const missing = new Set<() => Promise<unknown>>();

/**
 * Loads code that the user hasn't asked for, or whose absence no screen tells. What fails is remembered: some browsers
 * refuse it until the next start, and the next change of the page is then such a start.
 */
export async function loadCode<Code>(ask: () => Promise<Code>): Promise<Code> {
  try {
    const code = await ask();
    missing.delete(ask);
    return code;
  } catch (error) {
    if (lacksCode(error)) {
      missing.add(ask);
    }
    throw error;
  }
}

export function isCodeMissing(): boolean {
  return missing.size > 0;
}

/** Asks once more for all that is missing, and tells whether it is here now. */
export async function loadMissingCode(): Promise<boolean> {
  await Promise.allSettled([...missing].map(loadCode));
  return !isCodeMissing();
}
