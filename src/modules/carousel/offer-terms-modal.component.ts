import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { ModalComponent } from '@modules/shared/modal/modal.component';

/** The conditions of an offer, whole. Its slide has room for their first lines alone. */
@Component({
  selector: 'offer-terms-modal',
  imports: [ModalComponent],
  template: `
    @if (terms(); as terms) {
      <app-modal
        cssClasses="sb-modal--framed"
        [autoOpen]="false"
        [navigateAfterClose]="false"
        [moveToModalContainer]="true"
      >
        <ng-container modal-title>{{ title() }}</ng-container>
        <div modal-content-type="standard" class="sb-modal__text" [innerHTML]="terms"></div>
      </app-modal>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfferTermsModalComponent {
  private readonly injector = inject(Injector);
  private readonly frame = viewChild.required(ModalComponent);
  protected readonly title = signal('');
  protected readonly terms = signal('');

  /** For a press on the terms in a slide. One that they don't need goes on to the slide, or to a link in them. */
  open(event: Event): void {
    const terms = event.currentTarget as HTMLElement;
    if (terms.scrollHeight <= terms.clientHeight || (event.target as Element).closest('a')) {
      return;
    }
    event.stopPropagation();
    // The space bar would scroll the page, too.
    event.preventDefault();
    this.title.set(terms.closest('.slider-slide')?.querySelector('h3')?.textContent ?? '');
    this.terms.set(terms.innerHTML);
    afterNextRender({ write: () => this.frame().show() }, { injector: this.injector });
  }
}
