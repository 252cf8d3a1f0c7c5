import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

/** A part of the page: either texts that have their places, or markup that fills it. Texts are HTML, but the button's. */
export interface CashoutExplanation {
  readonly type?: string | null;
  readonly content?: string;
  readonly cashout_header?: string;
  readonly cashout_top_content?: string;
  readonly cashout_subtitle?: string;
  readonly cashout_col_left_header?: string;
  readonly cashout_col_left_content?: string;
  readonly cashout_col_right_header?: string;
  readonly cashout_col_right_content?: string;
  readonly cashout_left_content?: string;
  readonly cashout_right_content?: string;
  readonly cashout_bottom_content?: string;
  readonly cashout_button?: string;
}

/** A file that is blank, missing or no list has no parts. */
export function readCashoutExplanations(file: unknown): CashoutExplanation[] {
  return entriesOf(file, isObject);
}
