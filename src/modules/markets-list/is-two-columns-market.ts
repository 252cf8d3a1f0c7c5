const OTHER_KINDS = ['exact', 'bands', 'outcome'];

/** Over and under: the odds of each line stand side by side, however many lines there are. */
export function isTwoColumnsMarket(label: string): boolean {
  return label.includes('total') && label !== 'total-goals-3-way' && OTHER_KINDS.every((kind) => !label.includes(kind));
}
