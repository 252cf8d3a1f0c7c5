import { Directive, DOCUMENT, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';

/** Leads a button to a page of the app. The authorization bar has none itself, so there the browser loads the page. */
@Directive({ selector: '[authBarLink]', host: { '(click)': 'onClick()' } })
export class AuthBarLinkDirective {
  readonly authBarLink = input.required<string>();

  private readonly router = inject(Router);
  private readonly document = inject(DOCUMENT);
  private readonly isAuthorizationBar = inject(EnvironmentHelper).config.app === 'authorization-bar';

  onClick(): true {
    const urlTree = this.router.createUrlTree([this.authBarLink()]);
    if (this.isAuthorizationBar) {
      // The dialog that holds the link would open again above the new page.
      delete urlTree.root.children['modal'];
      this.document.location.replace(this.router.serializeUrl(urlTree));
    } else {
      void this.router.navigateByUrl(urlTree);
    }
    return true;
  }
}
