/** The pages that prove a user's age lead to these two, so they don't bring the question back. */
const PAGES_OF_THE_PROOF = ['meus-documentos', 'depósito'];

/**
 * Whether the question about the user's age may come up again: on the first page, on every other page,
 * and after the sign-in dialog. Both addresses are decoded.
 */
export function mayAskForAge(address: string, previous: string | undefined): boolean {
  if (!previous) {
    return true;
  }
  if ([...PAGES_OF_THE_PROOF, 'modal:'].some((text) => address.includes(text))) {
    return false;
  }
  return pageOf(address) !== pageOf(previous) || previous.includes('modal:login');
}

/** The address without dialog and fragment. */
function pageOf(address: string): string {
  return address.replace(/\([^()]*\)|#.*$/gs, '');
}
