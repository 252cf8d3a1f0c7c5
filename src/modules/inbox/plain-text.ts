/** The words of a message without its markup. */
export function plainText(html: string): string {
  return html.replace(/<[^>]*>/g, '');
}
