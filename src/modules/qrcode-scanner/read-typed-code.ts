/** Printed codes have capitals alone, but for those of one payment service and the sign-ins of cashiers. */
export function readTypedCode(text: string): string {
  return text.includes('webcash') || text.startsWith('merchant:') ? text : text.toUpperCase();
}
