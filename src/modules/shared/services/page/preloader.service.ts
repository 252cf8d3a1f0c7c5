import { Injectable } from '@angular/core';

/** The loading indicators on screen, by their trigger, so that one can tell whether another is shown. */
@Injectable({ providedIn: 'root' })
export class PreloaderService {
  readonly activeTriggers = new Set<string | undefined>();

  addTrigger(trigger: string | undefined): void {
    this.activeTriggers.add(trigger);
  }

  deleteTrigger(trigger: string | undefined): void {
    this.activeTriggers.delete(trigger);
  }
}
