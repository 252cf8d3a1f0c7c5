/**
 * An id or slug as one segment of a request's path. The offer's ids keep their ":". Nothing hides "." and ".." from a
 * browser: no request leaves with them (`hasDotSegment`).
 */
export function encodePathSegment(text: string | number): string {
  return encodeURIComponent(text).replaceAll('%3A', ':');
}

/** A name or id as one segment of an address of the app. Letters and blanks stay; what would end the segment does not. */
export function encodeNameSegment(text: string | number): string {
  return String(text).replace(/[%/?#;]/g, encodeURIComponent);
}

/** Whether a browser would ask another address: "." and ".." lead to the folder and to the one above. */
export function hasDotSegment(address: string): boolean {
  return /^(?:[^?#]*\/)?(?:\.|%2e){1,2}(?:[/?#]|$)/i.test(address);
}
