import { Directive, inject, input } from '@angular/core';
import { NavigationZvkService } from '../services/navigation/navigation-zvk.service';

/** A press opens a dialog of the web-components bundle, by its name. */
@Directive({ selector: '[modalFragmentLink]', host: { '(click)': 'open()' } })
export class ModalFragmentLinkDirective {
  readonly modalFragmentLink = input.required<string>();
  readonly modalFragmentParam = input<string>();
  /** Off: the back button closes the dialog. */
  readonly modalFragmentReplaceUrl = input(true);

  private readonly navigation = inject(NavigationZvkService);

  protected open(): void {
    void this.navigation.navigateToZVKModal(
      this.modalFragmentLink(),
      this.modalFragmentParam(),
      this.modalFragmentReplaceUrl(),
    );
  }
}
