/*
 * Puts the app's language switcher on a page by itself, with no inputs, state or handling of its
 * own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ChangeLanguageAppComponent } from '@modules/change-language-app/change-language-app.component';

@Component({
  selector: 'languages-section',
  imports: [ChangeLanguageAppComponent],
  template: '<change-language-app />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguagesSectionComponent {}
