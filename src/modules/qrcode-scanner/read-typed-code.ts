/** Printed codes have capitals alone, but for those of one payment service. */
export function readTypedCode(text: string): string {
  return text.includes('webcash') ? text : text.toUpperCase();
}
