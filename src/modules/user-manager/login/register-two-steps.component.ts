import { ChangeDetectionStrategy, Component } from '@angular/core';

/** An old address of the registration, which the web-components bundle shows in its place. */
@Component({ selector: 'register-two-steps', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class RegisterTwoStepsComponent {}
