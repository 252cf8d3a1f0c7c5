import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class ResponsibleGamingToolsService {
  /** Called once, by the frame. */
  watchSelfExclusionReminder(): void {
    // No edition switches the reminder on yet.
  }
}
