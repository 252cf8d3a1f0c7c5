import { Injectable } from '@angular/core';

/** Stands in for the terminal's host while somebody works on the terminal's screens. */
@Injectable({ providedIn: 'root' })
export class FakeTerminalApiService {
  initTerminalFakeApiIfNeeded(): void {
    // No screen of the terminal asks its host for anything yet.
  }
}
