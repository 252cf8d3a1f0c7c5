import { Clipboard } from '@angular/cdk/clipboard';
import { inject, Injectable, signal } from '@angular/core';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { Subject } from 'rxjs';
import { BetPicture } from './bet-picture';

/** In milliseconds: a picture keeps the phone busy, so the user is told of it first. */
const PICTURE_DELAY = 500;

/** Passes a placed bet on, as a link or as a picture. */
@Injectable({ providedIn: 'root' })
export class BetSharerService {
  private readonly clipboard = inject(Clipboard);
  private readonly snackbar = inject(SnackbarService);
  private readonly phone = phoneBridge();

  /** The sheet may close: a share has ended, or the user wants none. */
  readonly x$ = new Subject<void>();
  /** A picture is being made. */
  readonly inProgress = signal(false);
  /** The picture as a data URL, once it can be shared. */
  readonly base64Image = signal<string | undefined>(undefined);

  private picture?: BetPicture;

  get isWebShareApiAvailable(): boolean {
    return 'share' in navigator;
  }

  /** Some browsers share no more than links. */
  get canShareImages(): boolean {
    return !!this.phone || ('canShare' in navigator && navigator.canShare({ files: [imageFile('bet', '')] }));
  }

  /** Of the element that shows the bet, with the brand's logo before the first element that the selector finds in it. */
  async createImage(
    element: HTMLElement | undefined,
    wrapperElementCSSClass: readonly string[] = ['canvas-share-bet'],
    brandLogoSelector = '.betslip-bet',
  ): Promise<void> {
    if (!element || this.inProgress()) {
      return;
    }
    this.inProgress.set(true);
    const picture = new BetPicture(element, wrapperElementCSSClass);
    this.picture = picture;
    try {
      await new Promise((resolve) => setTimeout(resolve, PICTURE_DELAY));
      await picture.insertLogo(brandLogoSelector);
      const image = await picture.draw();
      if (this.picture === picture) {
        this.cleanUp();
        this.base64Image.set(image);
      }
    } catch {
      if (this.picture === picture) {
        this.handleError(SnackContentEnum.BET_IMAGE_SHARING_ERROR);
      }
    }
  }

  shareImageWithOthers(betUUID: string): Promise<void> {
    const image = this.base64Image() ?? '';
    return this.endWith(
      this.phone
        ? this.phone.sharing?.share({ files: [`df:${betUUID}.jpeg;${image}`] })
        : navigator.share({ files: [imageFile(betUUID, image)] }),
      SnackContentEnum.BET_IMAGE_SHARING_CANCELED,
      SnackContentEnum.BET_IMAGE_SHARING_ERROR,
    );
  }

  shareLinkWithOthers(url: string, title: string, message: string): Promise<void> {
    return this.endWith(
      this.phone
        ? this.phone.sharing?.share({ url, message, subject: title })
        : navigator.share({ url, text: message, title }),
      SnackContentEnum.BET_SHARING_CANCELED,
      SnackContentEnum.BET_SHARING_ERROR,
    );
  }

  /** Whether it is on the clipboard now. */
  copyTextToClipboard(text: string): boolean {
    return this.clipboard.copy(text);
  }

  /** A picture that is being made is given up. */
  cleanUp(): void {
    this.picture?.remove();
    this.picture = undefined;
    this.inProgress.set(false);
    this.base64Image.set(undefined);
  }

  done(): void {
    this.cleanUp();
    this.x$.next();
  }

  handleError(content: SnackContentEnum): void {
    this.done();
    this.snackbar.show({ content });
  }

  /** A phone doesn't tell that the user wanted to share nothing. */
  private async endWith(
    sharing: Promise<void> | undefined,
    canceled: SnackContentEnum,
    failed: SnackContentEnum,
  ): Promise<void> {
    if (!sharing) {
      return;
    }
    try {
      await sharing;
      this.done();
    } catch (error) {
      this.handleError(!this.phone && /AbortError|Share canceled/.test(String(error)) ? canceled : failed);
    }
  }
}

function imageFile(name: string, dataUrl: string): File {
  const bytes = Uint8Array.from(atob(dataUrl.split(',')[1] ?? ''), (char) => char.charCodeAt(0));
  return new File([bytes], `${name}.jpeg`, { type: 'image/jpeg' });
}
