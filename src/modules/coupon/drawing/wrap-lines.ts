/**
 * Breaks a text into lines that fit. A word that is too long for a line of its own is cut where `breaksWords` allows
 * it, else it stands out.
 */
export function wrapLines(text: string, fits: (line: string) => boolean, breaksWords = true): readonly string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(' ')) {
    const longer = line ? `${line} ${word}` : word;
    if (fits(longer)) {
      line = longer;
      continue;
    }
    if (line) {
      lines.push(line);
    }
    line = word;
    while (breaksWords && !fits(line) && line.length > 1) {
      const length = longestStart(line, fits);
      lines.push(line.slice(0, length));
      line = line.slice(length);
    }
  }
  return [...lines, line];
}

function longestStart(word: string, fits: (line: string) => boolean): number {
  let length = word.length - 1;
  while (length > 1 && !fits(word.slice(0, length))) {
    length--;
  }
  return length;
}
