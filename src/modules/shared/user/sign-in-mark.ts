import { DOCUMENT, inject, Injectable } from '@angular/core';
import { filter, fromEvent, Observable } from 'rxjs';
import { keptOnDevice } from '../services/storage/browser-storage';

const MARK = 'signInMark';

/**
 * Each sign-in and sign-out leaves a new random mark on the device, and all windows of a browser share its user. A
 * window whose own mark is another one shows somebody who may have gone.
 */
@Injectable({ providedIn: 'root' })
export class SignInMark {
  private own = this.read() ?? this.leave();

  /** Somebody has signed in or out in another window. */
  readonly otherWindow$: Observable<unknown> = fromEvent<StorageEvent>(inject(DOCUMENT).defaultView!, 'storage').pipe(
    filter(({ key }) => key === MARK && !this.isOwn()),
  );

  read(): string | undefined {
    return keptOnDevice.get(MARK);
  }

  isOwn(): boolean {
    return this.read() === this.own;
  }

  /** Without a mark on the device nothing tells of a sign-in in another window: whoever must know it has to ask. */
  isOnDevice(): boolean {
    return this.read() !== undefined;
  }

  renew(): void {
    this.own = this.leave();
  }

  /** The window shows now who was there when this mark was read. Answers whether another window has changed that. */
  take(mark: string | undefined): boolean {
    const isNew = mark !== this.own;
    this.own = mark;
    return isNew;
  }

  /** A full storage takes no new mark. The old one goes then, or other windows would believe that nothing has changed. */
  private leave(): string | undefined {
    keptOnDevice.set(MARK, crypto.getRandomValues(new Uint32Array(2)).join('-'));
    if (!keptOnDevice.outlastsPage(MARK)) {
      keptOnDevice.delete(MARK);
    }
    return this.read();
  }
}
