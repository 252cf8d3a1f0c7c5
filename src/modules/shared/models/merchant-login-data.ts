/** What a cashier signs in with, read from a scanned code. */
export class MerchantLoginData {
  constructor(
    readonly login: string,
    readonly password: string,
  ) {}
}

/** Stands for a code that could not be read; callers recognise it by identity. */
export const emptyMerchantLoginData = new MerchantLoginData('', '');

const PIN_LENGTH = 4;
export const WRONG_PIN_LENGTH = 'O PIN deve conter exatos quatro digítos';

/** The printed code is written and read with it. */
export function isPin(text: string): boolean {
  return text.length === PIN_LENGTH;
}
