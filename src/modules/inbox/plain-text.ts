const LINE_END = /<(?:br|\/(?:p|div|li|h\d|tr))\b[^>]*>/gi;
const TAG = /<[^>]*>/g;

/** The words of a message without its markup, on one line. */
export function plainText(html: string): string {
  const text = html.replace(LINE_END, ' ').replace(TAG, '');
  // Only "&amp;" and its like are left to read.
  return (new DOMParser().parseFromString(text, 'text/html').body.textContent ?? '').trim();
}
