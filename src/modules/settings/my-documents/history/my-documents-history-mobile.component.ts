/*
 * Lists the handed-in files in one table for each kind, below a button that folds them in and out.
 * The documents come from the parent, and each table gets the part under its kind's code. While
 * folded, the tables don't exist in the page at all. A parent can also call show, which unfolds
 * the section and scrolls to it.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import { UserDocuments } from '@modules/user-manager/models/user-documents';
import { DocumentType } from '../document-type';
import { MyDocumentsHistoryListMobileComponent } from './my-documents-history-list-mobile.component';

/** Every file that was handed in and what became of it, folded away at first. */
@Component({
  selector: 'my-documents-history-mobile',
  imports: [MyDocumentsHistoryListMobileComponent],
  template: `
    <section class="question" [class.is-show]="!isCollapsed()">
      <button type="button" class="question__line" [attr.aria-expanded]="!isCollapsed()" (click)="toggleCollapse()">
        <span>histórico de operações</span>
      </button>
      @if (!isCollapsed()) {
        @for (section of sections; track section.type) {
          <h3 class="sb-headline">
            <span class="sb-headline__title">{{ section.title }}</span>
          </h3>
          <my-documents-history-list-mobile [documentsDetails]="documents()?.documents?.[section.type]" />
        }
      }
    </section>
  `,
  styles: `
    .question__line span::first-letter {
      text-transform: var(--kv-case-first);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsHistoryMobileComponent {
  /**
   * May be undefined, as before the first answer; each table then shows itself as empty.
   */
  readonly documents = input<UserDocuments>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly isCollapsed = signal(true);
  /**
   * Fixes which kinds are listed and in which order. Files of a kind without an entry here, such
   * as the one proven by camera, don't appear.
   */
  protected readonly sections = [
    { type: DocumentType.identity, title: 'prova de identidade' },
    { type: DocumentType.address, title: 'confirmação de endereço' },
    { type: DocumentType.payment, title: 'métodos de pagamento' },
    { type: DocumentType.source, title: 'fonte de fundos' },
    { type: DocumentType.photo, title: 'foto segurando identidade' },
  ];

  /** Unfolds it and brings it into view. */
  show(): void {
    // Set, not toggled, so calling it on an open section leaves it open. One frame request would
    // run before the tables are drawn, and the scroll would go by the height of the folded
    // section; the second runs after that.
    this.isCollapsed.set(false);
    // The lists are drawn with the next frame.
    requestAnimationFrame(() => requestAnimationFrame(() => this.element.scrollIntoView({ behavior: 'smooth' })));
  }

  protected toggleCollapse(): void {
    this.isCollapsed.update((isCollapsed) => !isCollapsed);
  }
}
