import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { MobileTopService } from '@modules/main-site-container/mobile-top.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** An entry of the header's menus. Using it closes the menu. */
@Component({
  selector: 'a[menuEntry], button[menuEntry]',
  imports: [ZvkIconComponent],
  template: `
    @if (icon(); as name) {
      <zvk-icon [name]="name" />
    }
    <span class="side-menu-list__title"><ng-content /></span>
    <ng-content select=".default-counter" />
    @if (isNew()) {
      <span class="new-indicator">novo</span>
    }
  `,
  host: {
    class: 'side-menu-list__entry icon-state-toggle',
    '[class.is-active]': 'isActive()',
    '[attr.aria-current]': "isActive() ? 'page' : null",
    '(click)': 'header.closeMenu$.next()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuEntryComponent {
  protected readonly header = inject(MobileTopService);

  readonly icon = input<string>();
  /** For links that stand for more than their own address; the others have `routerLinkActive`. */
  readonly isActive = input<boolean>();
  readonly isNew = input<boolean>();
}
