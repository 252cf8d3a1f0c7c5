import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';

/** The page of every address that no other route takes: it leads home, and the way back doesn't end here again. */
@Component({ selector: 'in-app-browser', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InAppBrowserComponent {
  constructor() {
    void inject(Router).navigateByUrl('/', { replaceUrl: true });
  }
}
