import { inject, Injectable } from '@angular/core';
import { MatSnackBar } from '@angular/material/snack-bar';
import { readRefusal } from '../forms/read-refusal';

const DISPLAY_TIME = 8000;

/** Shows in a bar what a server has said to a failed request. */
@Injectable({ providedIn: 'root' })
export class RefusalNotice {
  private readonly snackBar = inject(MatSnackBar);

  /** The given text stands in for a server that has said nothing; without one nothing is shown then. */
  show(error: unknown, otherwise = ''): void {
    const text = readRefusal(error).error_message || otherwise;
    if (text) {
      this.snackBar.open(text, undefined, { duration: DISPLAY_TIME });
    }
  }
}
