/*
 * Wraps each value of a stream with its source, so that streams can be merged and still told
 * apart.
 */
import { map, OperatorFunction } from 'rxjs';
import { SourceType } from './source-type.enum';

export interface TaggedItem<Item> {
  readonly payload: Item;
  readonly source: SourceType;
}

export function withSourceType<Item>(source: SourceType): OperatorFunction<Item, TaggedItem<Item>> {
  return map((payload) => ({ payload, source }));
}
