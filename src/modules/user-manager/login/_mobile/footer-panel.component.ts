import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SignInDialogService } from '../sign-in-dialog.service';
import { AuthMethod } from './auth-method.enum';
import { FormService } from './form.service';
import { LoginMobileService } from './login-mobile.service';

/** The ways out of the panel above it. */
@Component({
  selector: 'footer-panel',
  templateUrl: './footer-panel.component.html',
  styles: ':host { display: block; margin-top: var(--kv-s2); text-align: center; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FooterPanelComponent {
  private readonly dialog = inject(SignInDialogService);
  private readonly form = inject(FormService);

  protected readonly methods = AuthMethod;
  protected readonly panel = toSignal(inject(LoginMobileService).currentAuthPanel$, { requireSync: true });

  protected onRemindPassword(): void {
    if (!this.form.wait$.value) {
      this.dialog.navigateToRemindPassword();
    }
  }
}
