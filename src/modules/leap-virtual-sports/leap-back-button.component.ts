/*
 * Renders a single link whose target comes from the parent. The word in the template is in lower
 * case, and the style variable --kv-case-first decides the case of its first letter.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** The bar above a game that leads back to the list of games. */
@Component({
  selector: 'leap-back-button',
  imports: [RouterLink, ZvkIconComponent],
  template: `
    <a class="breadcrumb-headline" [routerLink]="link()">
      <zvk-icon class="breadcrumb-headline__back" name="arrow-back" />
      <span class="breadcrumb-headline__title">voltar</span>
    </a>
  `,
  styles: `
    .breadcrumb-headline {
      display: flex;
      align-items: center;
      gap: var(--kv-s2);
      min-height: var(--kv-touch);
      padding: 0 var(--kv-gutter);
      background: var(--kv-paper);
      color: var(--kv-pen);
      font: var(--kv-type-label);
    }
    .breadcrumb-headline__title {
      display: inline-block;
    }
    .breadcrumb-headline__title::first-letter {
      text-transform: var(--kv-case-first);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeapBackButtonComponent {
  /**
   * With a leading slash, as in '/br/esportes-virtuais', the path starts from the root; without
   * one, routerLink resolves it against the active route.
   */
  readonly link = input.required<string>();
}
