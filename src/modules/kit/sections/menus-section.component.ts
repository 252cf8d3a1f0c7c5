import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AccountMenuComponent } from '@modules/account-menu/account-menu.component';
import { MobileAppQuickMenuComponent } from '@modules/mobile-menu/mobile-app-quick-menu.component';
import { MobileMenuComponent } from '@modules/mobile-menu/mobile-menu.component';

/** The menus that pages may place beside those of the header. */
@Component({
  selector: 'menus-section',
  imports: [AccountMenuComponent, MobileAppQuickMenuComponent, MobileMenuComponent],
  template: `
    <account-menu />
    <mobile-app-quick-menu />
    <div class="page"><mobile-menu /></div>
  `,
  styles: `
    /* What is fixed inside stays inside, above the veil that the header draws for any open menu. */
    .page {
      position: relative;
      z-index: calc(var(--kv-z-header) + 1);
      height: 640px;
      overflow: hidden;
      transform: translateZ(0);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenusSectionComponent {}
