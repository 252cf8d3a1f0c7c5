import { Injectable, signal } from '@angular/core';
import { SECOND_TAP_TIME } from '@modules/shared/modal/modal.service';

/**
 * A dialog has closed that lay over the buttons which place bets, or another button has stood where they stand now: a
 * second tap on that, or a key that is held down, would be a press of theirs.
 */
@Injectable({ providedIn: 'root' })
export class PressPause {
  private readonly state = signal(false);
  /** Nothing is placed meanwhile. */
  readonly isOn = this.state.asReadonly();
  private end?: ReturnType<typeof setTimeout>;

  begin(): void {
    clearTimeout(this.end);
    this.state.set(true);
    this.end = setTimeout(() => this.state.set(false), SECOND_TAP_TIME);
  }
}
