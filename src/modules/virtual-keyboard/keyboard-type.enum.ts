/** The keyboards that the app draws itself. */
export enum KeyboardType {
  Alpha,
  Numeric,
  Keypad,
  Pinpad,
  StreamKeypad,
}
