/** An id or slug as one segment of a request's path. The offer's ids keep their ":". */
export function encodePathSegment(text: string | number): string {
  return encodeURIComponent(text).replaceAll('%3A', ':');
}
