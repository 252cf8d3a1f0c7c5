import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SignInDialogService } from './sign-in-dialog.service';

/** Takes the place of the sign-in form when the next wrong password may block the account. */
@Component({
  selector: 'popup-user-blocking',
  imports: [ZvkIconComponent],
  templateUrl: './popup-user-blocking.component.html',
  styleUrl: './popup-user-blocking.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PopupUserBlockingComponent {
  readonly popupBlockingAccount = input(false);
  readonly changePopupBlockingAccount = output<boolean>();

  private readonly dialog = inject(SignInDialogService);
  private readonly box = viewChild<ElementRef<HTMLElement>>('box');
  private focusedBefore: Element | null = null;

  constructor() {
    afterRenderEffect(() => this.moveFocus(this.box()?.nativeElement));
  }

  protected disablePopupBlockingAccount(): void {
    this.changePopupBlockingAccount.emit(false);
  }

  protected restorePassword(): void {
    this.disablePopupBlockingAccount();
    this.dialog.navigateToRemindPassword();
  }

  /** Into the popup when it comes, and back to the form when it goes. */
  private moveFocus(box: HTMLElement | undefined): void {
    if (box) {
      this.focusedBefore = document.activeElement;
      box.focus();
    } else if (this.focusedBefore instanceof HTMLElement) {
      this.focusedBefore.focus();
      this.focusedBefore = null;
    }
  }
}
