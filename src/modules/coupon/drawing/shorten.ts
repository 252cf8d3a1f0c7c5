const VERSUS = ' vs ';

/** Cuts a text that is too long for its line; of two participants each loses its end. */
export function shorten(text: string, length: number): string {
  if (text.length <= length) {
    return text;
  }
  const [home = '', ...others] = text.split(VERSUS);
  if (others.length === 0) {
    return `${text.slice(0, length)}...`;
  }
  const half = Math.floor(length / 2) - 2;
  return [home, others.join(VERSUS)].map((name) => `${name.slice(0, half)}...`).join(VERSUS);
}
