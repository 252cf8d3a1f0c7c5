import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export interface SelectOption {
  readonly value: string;
  readonly display: string;
}

/** A select asks its list to open. */
export interface SelectRequest {
  readonly title: string;
  /** -1 for none. */
  readonly selectedOptionIndex: number;
  /** The form control's, by which the select knows its answer. */
  readonly name: string;
  readonly options: readonly SelectOption[];
}

export type SelectAnswer = Pick<SelectRequest, 'name' | 'selectedOptionIndex'>;

/** Joins a select of the profile's form with the list from which its value is chosen. Whoever takes a message empties it. */
@Injectable({ providedIn: 'root' })
export class EditProfileSelectService {
  readonly showSelectSubject = new BehaviorSubject<SelectRequest | undefined>(undefined);
  readonly updateSelectSubject = new BehaviorSubject<SelectAnswer | undefined>(undefined);
}
