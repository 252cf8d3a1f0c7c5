import { SelectionId } from '@modules/betslip/classes/betslip-bet';
import { Observable } from 'rxjs';

/**
 * What a field holds. Of the whole betslip: its stake or the win that it is to bring. Of a part of it: the stake of a pick
 * or of a system's variant. Of a bet beside it: the stake of the fast bet or of the stream's pick. Or the quick stake, with
 * which fast bets begin.
 */
export type StakeKind = 'total' | 'win' | 'pick' | 'variant' | 'fast bet' | 'stream' | 'quick stake';

/** What the app's keyboards type into: an input element, a stake field of the betslip, or an input inside a frame. */
export interface KeyboardTarget {
  /** Of stake fields. All others hold text. */
  readonly kind?: () => StakeKind;
  /** The pick whose stake it holds. */
  readonly selectionId?: () => SelectionId | undefined;
  /** The system's variant whose stake it holds. */
  readonly systemIndex?: () => number | undefined;
  value: string;
  /** Where the caret stands. */
  readonly selectionStart: number | null;
  /** Further on than the caret while a part of the text is selected. */
  readonly selectionEnd?: number | null;
  /** Of stake fields: the values that somebody else has written. */
  readonly valueChanged$?: Observable<unknown>;
  focus(): void;
  blur(): void;
  hasAttribute(name: string): boolean;
  getAttribute(name: string): string | null;
  setAttribute(name: string, value: string): void;
  removeAttribute(name: string): void;
  dispatchEvent(event: Event): unknown;
  setSelectionRange(start: number, end: number): void;
}
