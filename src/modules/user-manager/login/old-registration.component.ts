import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands at the old addresses of the registration, until the web-components bundle shows its own in their place. */
@Component({ selector: 'old-registration', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class OldRegistrationComponent {}
