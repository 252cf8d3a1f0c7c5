/*
 * Frames the account pages and shows the account menu above them if the edition has one and the
 * address isn't in the inbox. The router's URL is read as a signal, so the menu comes and goes
 * with navigation.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { leaveWhenSignedOut } from '@modules/user-manager/leave-when-signed-out';
import { UserPagesComponent } from '@modules/user-manager/user-pages.component';
import { Store } from '@ngrx/store';
import { selectRouterUrl } from '@store/router.selector';

/**
 * A space may stand in the URL as it is or as %20. Without anchors, "caixa%20de%20entrada/7", a
 * single message, matches too.
 */
const INBOX = /caixa(%20| )de(%20| )entrada/;

/** The frame around the account pages. Messages have a way back of their own, so no menu stands above them. */
@Component({
  selector: 'settings',
  imports: [AccountMenuComponent, UserPagesComponent],
  template: `
    @if (menuVisible()) {
      <account-menu />
    }
    <user-pages />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  private readonly traits = inject(EnvironmentHelper).config.traits;
  private readonly url = inject(Store).selectSignal(selectRouterUrl);

  protected readonly menuVisible = computed(() => this.traits.hasAccountMenu && !INBOX.test(this.url()));

  constructor() {
    leaveWhenSignedOut();
  }
}
