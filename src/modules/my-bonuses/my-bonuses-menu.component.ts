/*
 * Draws a bar of links to the bonus lists from one fixed array; the router marks the link of the
 * open list, for the eye and for screen readers.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';

/** Leads from each list of bonuses to the others. */
@Component({
  selector: 'menu',
  imports: [RouterLink, RouterLinkActive],
  template: `
    <nav class="tab-bar" aria-label="Bônus">
      @for (tab of tabs; track tab.path) {
        <a
          class="tab-bar__item"
          [routerLink]="['/br/meus-bonus', tab.path]"
          routerLinkActive="is-active"
          ariaCurrentWhenActive="page"
          >{{ tab.name }}</a
        >
      }
    </nav>
  `,
  // Its element is a list to the browser.
  styles: `
    :host {
      display: block;
      margin: 0;
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'none' },
})
export class MyBonusesMenuComponent {
  /**
   * Each path has to equal a child path of `myBonusesRoutes` to the letter, with its accent or
   * space. It also tracks the loop, so no two may be the same.
   */
  protected readonly tabs = [
    { name: 'Disponível', path: 'disponível' },
    { name: 'Expired', path: 'expirado' },
    { name: 'Rodada grátis', path: 'rodada grátis' },
  ];
}
