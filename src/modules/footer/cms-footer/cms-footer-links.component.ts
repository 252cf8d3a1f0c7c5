/*
 * Lists links in two groups: pages of this application, which the router opens without a new load,
 * and other sites, which open in a tab of their own. Both lists are built once from fixed titles,
 * and the sites take their addresses from the environment.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';

/** The way to the pages to read, and to the operator's other sites. */
@Component({
  selector: 'cms-footer-links',
  imports: [RouterLink],
  template: `
    <ul class="footer__links">
      @for (page of pages; track page.path) {
        <li>
          <a [routerLink]="page.path">{{ page.title }}</a>
        </li>
      }
      @for (site of sites; track site.address) {
        <li>
          <a target="_blank" rel="noopener" [href]="site.address">{{ site.title }}</a>
        </li>
      }
    </ul>
  `,
  styles: `
    .footer__links {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(160px, 1fr));
      gap: 0 var(--kv-s3);
    }

    a {
      display: flex;
      align-items: center;
      min-height: var(--kv-touch);
      color: var(--kv-pen);
      font: var(--kv-type-name);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsFooterLinksComponent {
  /**
   * Has to stand above `sites`, as does `urls`: fields are set from top to bottom, and the
   * addresses are put together at once.
   */
  private readonly locale = inject(EnvironmentHelper).config.locale;
  private readonly urls = inject(EnvironmentHelper).environment.urls;

  protected readonly pages = [
    { title: 'Sobre Nós', path: '/br/sobre-nos' },
    { title: 'Termos e Condições', path: '/br/termos-e-condicoes' },
    { title: 'How to Play?', path: '/br/como-jogar' },
    { title: 'Perguntas Frequentes', path: '/br/perguntas frequentes' },
    { title: 'Jogo Responsável', path: '/br/jogo-responsavel' },
    { title: 'Política de Privacidade', path: '/br/politica-de-privacidade' },
    { title: 'Refund and Cancellation Policy', path: '/br/termos-e-condicoes/politica-de-reembolso' },
  ];
  /**
   * The parts are joined without a slash between them, so `statistics` and `blog` must end with
   * one. With the locale `pt` the first address ends in `pt/soccer/events/`. `affiliates` is taken
   * as it is.
   */
  protected readonly sites = [
    { title: 'Estatísticas', address: `${this.urls.statistics}${this.locale}/soccer/events/` },
    { title: 'Affiliates', address: this.urls.affiliates },
    { title: 'Blog', address: `${this.urls.blog}sports-blog/` },
  ];
}
