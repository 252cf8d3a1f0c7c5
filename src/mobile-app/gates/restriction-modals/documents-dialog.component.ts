import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthBarLinkDirective } from './auth-bar-link.directive';

/** Says what the user may not do before the documents have come, and leads to the page that takes them. */
@Component({
  selector: 'documents-dialog',
  imports: [AuthBarLinkDirective, ModalComponent],
  template: `
    <app-modal cssClasses="sb-modal--restricted sb-modal--framed" [visible]="true">
      <ng-container modal-title>{{ title() }}</ng-container>
      <div modal-content-type="standard">
        <div class="sb-modal__text"><ng-content /></div>
        <div class="sb-modal__action">
          <button
            type="button"
            class="btn btn--big btn--bg-primary btn--main"
            authBarLink="/br/configurações/meus-documentos-celular"
            (click)="onSubmit()"
          >
            meus documentos
          </button>
        </div>
      </div>
    </app-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsDialogComponent {
  readonly title = input.required<string>();

  private readonly navigation = inject(NavigationService);
  private readonly isAuthorizationBar = inject(EnvironmentHelper).config.app === 'authorization-bar';

  /** The link keeps dialogs open, and its page is the phone's. From the authorization bar it has left already. */
  protected async onSubmit(): Promise<void> {
    if (this.isAuthorizationBar) {
      return;
    }
    await this.navigation.navigateToClosedModal();
    await this.navigation.navigateToUserDocuments();
  }
}
