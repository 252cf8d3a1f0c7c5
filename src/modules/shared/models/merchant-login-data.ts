/** What a cashier signs in with, read from a scanned code. */
export class MerchantLoginData {
  constructor(
    readonly login: string,
    readonly password: string,
  ) {}
}

/** Stands for a code that could not be read; callers recognise it by identity. */
export const emptyMerchantLoginData = new MerchantLoginData('', '');
