export interface ReadAction {
  /** One of `TopDisplayAction`, unless the other screen knows more of them. */
  readonly action: string;
  readonly data?: unknown;
}

/** What the other screen wants; nothing for its answers, and for texts that are no action. */
export function readAction(text: string): ReadAction | undefined {
  try {
    const { action, data } = Object(JSON.parse(text));
    return typeof action === 'string' ? { action, data } : undefined;
  } catch {
    return undefined;
  }
}
