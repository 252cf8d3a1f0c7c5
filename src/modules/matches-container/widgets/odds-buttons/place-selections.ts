import { PrimaryColumn } from '@modules/shared/models/primary-column';

/** One entry for each caption over the odds. The place of a selection that the market lacks is empty. */
export function placeSelections<Selection extends { readonly order: number }>(
  selections: readonly Selection[],
  { columns, hasLine }: Pick<PrimaryColumn, 'columns' | 'hasLine'>,
): readonly (Selection | undefined)[] {
  const captions = hasLine ? columns.slice(1) : columns;
  if (selections.length === 0 || selections.length >= captions.length) {
    return selections;
  }
  const places = captions.map((_, index) => selections.find(({ order }) => order === index + 1));
  // Without an order that fits the captions nothing is known but the sequence.
  return places.filter(Boolean).length === selections.length ? places : selections;
}
