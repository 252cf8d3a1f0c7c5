import { OverlayContainer } from '@angular/cdk/overlay';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatSnackBar, MatSnackBarRef } from '@angular/material/snack-bar';
import { MobileGuardService } from '../device/mobile-guard.service';
import { SnackComponent } from './snack.component';
import { SnackbarMessage } from './snackbar-message';
import { SnackQueueEntry, SnackbarService } from './snackbar.service';
import { UiErrorSnackComponent } from './ui-error-snack.component';

/** How long a notice is shown. */
const DISPLAY_TIME = 6000;
const MAX_MESSAGES = 3;

/** Shows the app's short notices in a bar at the edge of the screen, which stays until the last one has gone. */
@Component({ selector: 'snackbar', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SnackbarComponent {
  private readonly snackbar = inject(SnackbarService);
  private readonly snackBar = inject(MatSnackBar);
  private readonly overlays = inject(OverlayContainer);
  private readonly mobileGuard = inject(MobileGuardService);

  private bar?: MatSnackBarRef<SnackComponent>;
  /** What has come since the bar began to close, the newest first. */
  private cache?: SnackbarMessage[];

  constructor() {
    this.snackbar
      .getMessage()
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.receive(message));
  }

  private receive(message: SnackbarMessage): void {
    if (!message.content && !message.notTranslatedContent) {
      return;
    }
    this.bar ??= this.open(message);
    if (this.cache) {
      this.cache = [message, ...this.cache].slice(0, MAX_MESSAGES);
    } else {
      this.add(message, this.bar);
    }
  }

  private open({
    componentType = UiErrorSnackComponent,
    containerCssClass,
  }: SnackbarMessage): MatSnackBarRef<SnackComponent> {
    const bar = this.snackBar.openFromComponent(componentType);
    const { classList } = this.overlays.getContainerElement();
    const ownClasses = containerCssClass ? [containerCssClass] : [];
    bar.afterOpened().subscribe(() => {
      if (this.mobileGuard.isMobile || containerCssClass) {
        classList.add('sb-snackbar-container', ...ownClasses);
      }
    });
    bar.afterDismissed().subscribe(() => {
      classList.remove(...ownClasses);
      this.onClosed();
    });
    return bar;
  }

  private add({ content, notTranslatedContent }: SnackbarMessage, bar: MatSnackBarRef<SnackComponent>): void {
    const text = content ? bar.instance.getTranslation(content) : '';
    const entry: SnackQueueEntry = {
      content: [text, notTranslatedContent].filter(Boolean).join('. '),
      timer: setTimeout(() => this.expire(entry, bar), DISPLAY_TIME),
    };
    this.snackbar.insertIntoQueue(entry);
    this.cancel(this.snackbar.spliceQueue(MAX_MESSAGES, this.snackbar.getQueueSize()));
    this.snackbar.update();
  }

  /** The last notice stays readable while the bar closes. */
  private expire(entry: SnackQueueEntry, bar: MatSnackBarRef<SnackComponent>): void {
    if (this.snackbar.getQueueSize() === 1) {
      this.cache = [];
      bar.dismiss();
    } else {
      this.snackbar.removeFromQueue(entry);
      this.snackbar.update();
    }
  }

  private onClosed(): void {
    this.bar = undefined;
    this.cancel(this.snackbar.messageQueue);
    this.snackbar.removeAllFromQueue();
    this.snackbar.update();
    const waiting = this.cache;
    this.cache = undefined;
    if (waiting?.length) {
      setTimeout(() => waiting.forEach((message) => this.receive(message)));
    }
  }

  private cancel(entries: readonly SnackQueueEntry[]): void {
    entries.forEach(({ timer }) => clearTimeout(timer));
  }
}
