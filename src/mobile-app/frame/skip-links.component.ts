import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';

/** What the editors place above the page area counts as the page where it is there. */
const CONTENT = 'cms-router-projector:not(:empty), main';
const NAVIGATION = '.main-nav a';
/** The panel beside the page, or what opens it. */
const BETSLIP = '.betslip-visible .betslip, betslip-compact button, .main-nav button';

/** The first links of every page, which show only to whoever goes through it by keyboard: the header is long. */
@Component({
  selector: 'skip-links',
  template: `
    <a href="#" (click)="focus($event, content)">Ir para o conteúdo</a>
    <a href="#" (click)="focus($event, navigation)">Ir para a navegação</a>
    <a href="#" (click)="focus($event, betslip)">Ir para o bilhete de aposta</a>
  `,
  styles: `
    a {
      position: fixed;
      top: var(--kv-s1);
      left: var(--kv-s1);
      z-index: calc(var(--kv-z-header) + 2);
      padding: 12px var(--kv-s4);
      border-radius: var(--kv-r1);
      background: var(--kv-paper);
      box-shadow: var(--kv-lift-float);
      color: var(--kv-pen);
      font: var(--kv-type-label);

      &:not(:focus) {
        clip-path: inset(50%);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkipLinksComponent {
  private readonly document = inject(DOCUMENT);
  protected readonly content = CONTENT;
  protected readonly navigation = NAVIGATION;
  protected readonly betslip = BETSLIP;

  protected focus(press: Event, selector: string): void {
    press.preventDefault();
    const target = this.document.querySelector<HTMLElement>(selector);
    if (target && target.tabIndex < 0) {
      target.tabIndex = -1;
    }
    target?.focus();
  }
}
