import { Directive, inject, input, output } from '@angular/core';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { LegalLinkType } from './legal-link-type.enum';

/** A link to a legal page, around the text that stands inside it. */
@Directive()
export abstract class LegalLink {
  readonly classes = input<string | null>(null);
  /** Whoever holds the link shows the page: it only tells which one. */
  readonly preventRedirection = input(false);
  readonly openLinkInsideModalEvent = output<LegalLinkType>();

  protected readonly navigation = inject(NavigationService);
  protected abstract readonly type: LegalLinkType;

  protected abstract openPage(): Promise<boolean>;

  protected navigateTo(click: Event): void {
    click.preventDefault();
    if (this.preventRedirection()) {
      this.openLinkInsideModalEvent.emit(this.type);
    } else {
      void this.openPage();
    }
  }
}
