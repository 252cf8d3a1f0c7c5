/*
 * Shows the sheet for sharing a placed bet and hands each choice of the user to the sharer, which
 * does the work. A new request opens the sheet. Link, picture and copy handlers only start the
 * sharer, and its `x$` comes back here to close the sheet unless a picture is in the making. Each
 * way of closing ends in one private method that also clears the sharer's picture state, so the
 * next bet starts fresh.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ClosesByVeilDirective } from '@modules/shared/modal/closes-by-veil.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { filter } from 'rxjs';
import type { ShareBetRequest } from '../panel/betslip-my-bets-requests';
import { BetSharerService } from './bet-sharer.service';

/**
 * Goes out as the subject on a phone and as the title in a browser.
 */
const SHARE_BET_TITLE = 'I share with you my bet on Korvano';
const SHARE_BET_MESSAGE = 'See the details of my bet placed on Korvano. Click the link ';

/** In milliseconds: how long it says that the link was copied. */
const COPIED_TIME = 2000;

/** The ways to share a placed bet. It stands once in the app, above everything from which a bet is shared. */
@Component({
  selector: 'mobile-sharebet-modal',
  imports: [ClosesByVeilDirective, ModalComponent, PreloaderComponent, ZvkIconComponent],
  templateUrl: './mobile-sharebet-modal.component.html',
  styleUrl: './mobile-sharebet-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The picture of a bet is drawn outside, from the parts of other components.
  encapsulation: ViewEncapsulation.None,
})
export class MobileSharebetModalComponent {
  /** The sheet opens with each new one. */
  readonly request = input<ShareBetRequest>();

  protected readonly sharer = inject(BetSharerService);
  /**
   * A required query throws when read before the view exists, so it is read in effects and
   * callbacks, not directly in the constructor.
   */
  private readonly frame = viewChild.required(ModalComponent);

  protected readonly shareLinkCopiedToClipboard = signal(false);

  constructor() {
    effect(() => {
      if (this.request()) {
        this.frame().show();
      }
    });
    // Closing sets the signal to false, which clears the timer; otherwise an old timer could close
    // a sheet opened within those two seconds. Copying again meanwhile leaves the signal true and
    // doesn't restart the time.
    effect((onCleanup) => {
      if (this.shareLinkCopiedToClipboard()) {
        const timer = setTimeout(() => this.close(), COPIED_TIME);
        onCleanup(() => clearTimeout(timer));
      }
    });
    // A picture that is being made keeps the sheet open.
    this.sharer.x$
      .pipe(
        filter(() => !this.sharer.inProgress()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.close());
    // This path skips the filter above, so it closes the sheet even while a picture is being made,
    // and that picture is dropped.
    whenUserGoes(() => this.close());
  }

  protected onCopyShareLinkToClipboard({ shareLink }: ShareBetRequest): void {
    if (this.sharer.copyTextToClipboard(shareLink)) {
      this.shareLinkCopiedToClipboard.set(true);
    } else {
      // Closes the sheet through `x$` before the notice is shown.
      this.sharer.handleError(SnackContentEnum.BET_SHARING_ERROR);
    }
  }

  protected onShareLink({ shareLink }: ShareBetRequest): void {
    void this.sharer.shareLinkWithOthers(shareLink, SHARE_BET_TITLE, SHARE_BET_MESSAGE);
  }

  /**
   * Not awaited: the picture arrives in the sharer's `base64Image`. Classes or a selector that the
   * request leaves undefined take the sharer's defaults.
   */
  protected onCreateImage({ inputElement, wrapperElementCSSClass, brandLogoSelector }: ShareBetRequest): void {
    void this.sharer.createImage(inputElement, wrapperElementCSSClass, brandLogoSelector);
  }

  protected onShareImage({ betUUID }: ShareBetRequest): void {
    void this.sharer.shareImageWithOthers(betUUID);
  }

  /**
   * Asks rather than closes, so that the filter in the constructor can refuse while a picture is
   * in progress.
   */
  protected onClose(): void {
    this.sharer.x$.next();
  }

  /**
   * `cleanUp` emits nothing on `x$`, so closing can't call itself again.
   */
  private close(): void {
    this.sharer.cleanUp();
    this.shareLinkCopiedToClipboard.set(false);
    if (this.frame().visible) {
      this.frame().hide();
    }
  }
}
