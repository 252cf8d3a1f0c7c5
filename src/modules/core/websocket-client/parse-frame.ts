/** The message that a frame holds. A malformed frame is logged, without its text, which may name the user's session. */
export function parseFrame<Message extends object>(text: string, address: string): Message | undefined {
  try {
    const message: unknown = JSON.parse(text);
    if (message && typeof message === 'object') {
      return message as Message;
    }
  } catch {
    // Logged below.
  }
  console.error(`Skipped a malformed frame of ${address}`);
  return undefined;
}
