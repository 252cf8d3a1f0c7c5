import { ChangeDetectionStrategy, Component, DestroyRef, DOCUMENT, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import { ExternalCommunicationAbstract } from '@modules/shared/external-communication/external-communication.abstract';
import { isWebAddress } from '@modules/shared/helpers/address';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, Subject, switchMap, tap } from 'rxjs';

/**
 * Shows another page of the site, which the address names, in a frame. That page sets the frame's height and learns
 * who signs in and out; a page of another origin shows, but nobody talks with it.
 */
@Component({
  selector: 'page-home',
  imports: [SafeUrlPipe],
  template: `
    @if (iframeSrc(); as address) {
      <iframe
        #frame
        title="Página externa"
        [class.fullscreen]="fullscreen()"
        [style.height.px]="height()"
        [src]="address | safeUrl"
        (load)="initCommunication(frame.contentWindow)"
      ></iframe>
    }
  `,
  styleUrl: './external-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalPageComponent extends ExternalCommunicationAbstract {
  private readonly isLoggedIn = inject(UserQueries).isLoggedIn;
  private readonly document = inject(DOCUMENT);
  private readonly loadedPage$ = new Subject<Window>();

  protected readonly iframeSrc = signal('');
  protected readonly fullscreen = signal(false);
  protected readonly height = signal<number | string>(0);

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => this.removeListener());
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe((params) => this.takeParams(params));
    this.loadedPage$
      .pipe(
        tap((target) => this.sendMessage(target, 'loaded', {})),
        switchMap((target) =>
          this.isLoggedIn.pipe(
            filter(isDefined),
            tap((isLoggedIn) => this.sendMessage(target, 'authorizationChanged', { isLoggedIn })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /** The framed page runs it by a message. */
  externalResize(data: { height?: unknown } | null | undefined): void {
    if (typeof data?.height === 'number') {
      this.height.set(data.height);
    }
  }

  protected initCommunication(target: Window | null): void {
    if (target) {
      this.loadedPage$.next(target);
    }
  }

  private takeParams({ page, height, fullscreen }: Params): void {
    if (page) {
      this.iframeSrc.set(this.complete(page));
    }
    if (height) {
      this.height.set(height);
    }
    this.fullscreen.set(!!fullscreen);
  }

  /** The address may leave out the site, or the scheme alone. Nothing for one that is no page. */
  private complete(address: string): string {
    const { href } = Object.assign(this.document.createElement('a'), { href: address });
    return isWebAddress(href) ? href : '';
  }
}
