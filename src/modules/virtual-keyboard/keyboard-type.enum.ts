/** The keyboards that the app draws itself. */
export enum KeyboardType {
  Alpha,
  Numeric,
  Keypad,
  Pinpad,
  StreamKeypad,
}

const TEXT_KEYBOARDS: readonly (KeyboardType | undefined)[] = [
  KeyboardType.Alpha,
  KeyboardType.Numeric,
  KeyboardType.Pinpad,
];

/** What such a keyboard types is no stake, and may be a secret. */
export function isTextKeyboard(type: KeyboardType | undefined): boolean {
  return TEXT_KEYBOARDS.includes(type);
}
