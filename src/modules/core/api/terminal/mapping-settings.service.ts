import { Injectable, signal } from '@angular/core';

/** Whether the terminal's own data can be changed on the page that maps it. */
@Injectable({ providedIn: 'root' })
export class MappingSettingsService {
  readonly disableInputs = signal(true);
}
