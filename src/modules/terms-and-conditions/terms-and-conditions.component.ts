/*
 * Puts the title and the tabs above a router outlet, where the child routes draw their pages. The
 * tabs stay in place while the reader moves between those pages.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { BodyClass } from '@modules/shared/directives/body-class';

/** What stands above every page of the terms. */
@BodyClass(['regulations'], ['zozozozer'])
@Component({
  selector: 'terms-and-conditions',
  imports: [RouterLink, RouterLinkActive, RouterOutlet],
  template: `
    <h1 class="page-title">regulamentos</h1>
    <nav class="tab-bar">
      @for (tab of tabs; track tab.link) {
        <a
          class="tab-bar__item"
          routerLinkActive="is-active"
          ariaCurrentWhenActive="page"
          [routerLink]="'/br/termos-e-condicoes/' + tab.link"
          >{{ tab.name }}</a
        >
      }
    </nav>
    <router-outlet />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsComponent {
  /**
   * Each link is joined to the fixed path in the template and must equal a child path in
   * termsAndConditionsRoutes. Pages without a tab, such as the refund policy, are reached by their
   * path alone.
   */
  protected readonly tabs = [
    { link: 'principal', name: 'geral' },
    { link: 'regras-especiais-para-cada-aposta', name: 'regras especiais para cada esporte' },
  ];
}
