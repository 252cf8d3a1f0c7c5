import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';

/** The frame around the account pages. */
@Component({
  selector: 'settings',
  imports: [UserPagesComponent],
  template: `<user-pages />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {}
