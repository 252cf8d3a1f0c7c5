/** null counts as present. */
export function isDefined<T>(value: T | undefined): value is T {
  return value !== undefined;
}

export function isUndefined(value: unknown): value is undefined {
  return value === undefined;
}

export function isFilled<T>(value: T | null | undefined): value is T {
  return value !== '' && value !== null && value !== undefined;
}

/** Whether a value, or a text from its beginning to its end, is a finite number. */
export function isNumeric(value: unknown): boolean {
  return !Number.isNaN(Number.parseFloat(String(value))) && Number.isFinite(Number(value));
}

/** Tells an e-mail address from a login; nothing for a missing text. */
export function hasAtSign(text: string | null | undefined): boolean | undefined {
  return text?.includes('@');
}
