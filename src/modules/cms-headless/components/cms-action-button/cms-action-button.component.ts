import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { ZvkRouterLinkDirective } from '@modules/shared/routing/zvk-router-link.directive';
import { CmsFindActionButtonPipe } from '../../pipes/cms-find-action-button.pipe';

/** Of an editor's buttons the one that is for whoever looks at it, and none when there is none. */
@Component({
  selector: 'cms-action-button',
  imports: [CmsFindActionButtonPipe, ZvkRouterLinkDirective],
  template: `
    @if (buttons() | cmsFindActionButton: isLoggedIn(); as button) {
      <!-- An opt-in has no page of its own. -->
      <button
        type="button"
        [class]="buttonClass()"
        [class.is-active]="button.isActive"
        [class.logged-in]="isLoggedIn() && button.forLoggedIn"
        [config]="{ target: target() }"
        [fragment]="button.routerFragment"
        [zvkRouterLink]="button.routerLink ?? '/br/promocoes'"
      >
        {{ button.title }}
      </button>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsActionButtonComponent {
  readonly buttons = input<readonly CmsActionButton[] | undefined>();
  /** Unset until it is known. */
  readonly isLoggedIn = input<boolean | undefined>();
  readonly buttonClass = input('btn');
  /** Where an outside address opens; in a new window when missing. */
  readonly target = input<string>();
}
