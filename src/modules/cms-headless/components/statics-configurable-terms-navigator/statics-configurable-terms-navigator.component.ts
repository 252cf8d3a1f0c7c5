import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Keeps the place above the terms: their pages from the headless content service need no navigator of their own. */
@Component({
  selector: 'statics-configurable-terms-navigator',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableTermsNavigatorComponent {}
