/*
 * Keeps only the id and name of a selection, unchecked; a null entry throws and fails the whole
 * list.
 */
import { SelectionJson } from './offer-json';

export class SelectionNameApi2 {
  constructor(
    readonly id: string,
    readonly name: string,
  ) {}

  static fromJson(json: SelectionJson): SelectionNameApi2 {
    return new SelectionNameApi2(json.selection_id, json.name);
  }

  static fromJsonArray(list: readonly SelectionJson[]): SelectionNameApi2[] {
    return list.map(SelectionNameApi2.fromJson);
  }
}
