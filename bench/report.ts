/** One figure, as it is printed for the app and, where there is one, for the bare page. */
export interface Row<Figures> {
  readonly name: string;
  readonly figure: keyof Figures;
  readonly write: (value: number) => string;
  /** Without a target the figure is only printed. */
  readonly target?: string;
  readonly isMet?: (app: number, barePage: number) => boolean;
}

/** Prints the medians of all rounds side by side. When the app misses a target, the command fails. */
export function report<Figures extends Record<keyof Figures, number>>(
  title: string,
  app: readonly Figures[],
  barePage: readonly Figures[] | undefined,
  rows: readonly Row<Figures>[],
): void {
  const table = [['', '', 'app', ...(barePage ? ['bare page'] : []), 'target']];
  for (const { name, figure, write, target = '', isMet } of rows) {
    const [ofApp = NaN, ofBarePage = NaN] = [app, barePage ?? []].map((rounds) =>
      median(rounds.map((round) => round[figure])),
    );
    const isMissed = isMet && !isMet(ofApp, ofBarePage);
    table.push([
      isMissed ? '✗' : isMet ? '✓' : ' ',
      name,
      write(ofApp),
      ...(barePage ? [write(ofBarePage)] : []),
      target,
    ]);
    if (isMissed) {
      process.exitCode = 1;
    }
  }
  console.log(`\n${title}\n\n${aligned(table)}`);
}

export function percentile(values: readonly number[], percent: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.max(0, Math.ceil((percent / 100) * sorted.length) - 1)] ?? NaN;
}

function median(values: readonly number[]): number {
  return percentile(values, 50);
}

function aligned(table: readonly (readonly string[])[]): string {
  const widths = table[0]?.map((_, column) => Math.max(...table.map((row) => row[column]?.length ?? 0)));
  return table.map((row) => row.map((cell, column) => cell.padEnd(widths?.[column] ?? 0)).join('  ')).join('\n');
}
