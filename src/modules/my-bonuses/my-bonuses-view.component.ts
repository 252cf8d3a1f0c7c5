import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { BonusReleaseNoteComponent } from '@modules/settings/balance-and-bonuses/bonus-release-note.component';
import { ProfileDetailsComponent } from '@modules/settings/balance-and-bonuses/profile-details.component';
import { leaveWhenSignedOut } from '@modules/user-manager/leave-when-signed-out';

/** The frame around the lists of the user's bonuses. */
@Component({
  selector: 'my-bonuses-view',
  imports: [AccountMenuComponent, BonusReleaseNoteComponent, ProfileDetailsComponent, RouterOutlet],
  template: `
    <account-menu />
    <bonus-release-note />
    <profile-details />
    <router-outlet />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBonusesViewComponent {
  constructor() {
    leaveWhenSignedOut();
  }
}
