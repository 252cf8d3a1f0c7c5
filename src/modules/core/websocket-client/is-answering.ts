/** A question that takes longer will have no answer. */
const LONGEST_WAIT = 5000;

/** Whether the server of a websocket answers requests. What it answers to one that wants no socket doesn't matter. */
export async function isAnswering(socketAddress: string): Promise<boolean> {
  const address = new URL(socketAddress, location.href);
  address.protocol = address.protocol.replace('ws', 'http');
  try {
    const answer = await fetch(address, {
      mode: 'no-cors',
      cache: 'no-store',
      credentials: 'omit',
      signal: AbortSignal.timeout(LONGEST_WAIT),
    });
    // Another origin doesn't tell its status: 0.
    return answer.status < 500;
  } catch {
    return false;
  }
}
