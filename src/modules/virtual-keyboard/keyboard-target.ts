import { Observable } from 'rxjs';

/** What the app's keyboards type into: an input element, a stake field of the betslip, or an input inside a frame. */
export interface KeyboardTarget {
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
