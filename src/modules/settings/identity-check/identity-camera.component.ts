/*
 * Takes the user through two widgets in a row and emits their photos together, once. After the
 * first render the element moves to the end of the body, and one chain of observables does the
 * rest: a pause, the document, another pause, the face. Both widgets go through run, which starts
 * them, keeps their last photos and destroys them. The widgets answer with DOM events on the
 * target element. Destroying the component unsubscribes from the chain, which also destroys a
 * running widget.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DialogFocus } from '@modules/shared/modal/dialog-focus';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import {
  defer,
  delay,
  EMPTY,
  filter,
  finalize,
  fromEvent,
  map,
  merge,
  Observable,
  scan,
  startWith,
  switchMap,
  takeLast,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { DocumentPage, DocumentPhotos, FacePhoto, IdentityPhotos, imageOf, PASSPORT } from './identity-photos';
import { documentSettings, livenessSettings, trubioWidgets } from './trubio-sdk';

/** From the screen's own picture until a widget starts. */
const START_DELAY = 5000;

/**
 * Covers the page with the provider's widgets: the first photographs a document, the second the face. The camera is on no
 * longer than this element lives.
 */
@Component({
  selector: 'identity-camera',
  imports: [PreloaderComponent],
  template: `
    <button type="button" id="sdk-container-remove" aria-label="Fechar" (click)="closed.emit()">X</button>
    @if (isWaiting()) {
      <div class="waiting">
        <preloader [isLoading]="true" />
        <p>Please wait</p>
      </div>
    }
    <div #target id="sdk-target"></div>
  `,
  styleUrl: './identity-camera.component.scss',
  host: {
    id: 'sdk-container',
    role: 'dialog',
    'aria-modal': 'true',
    'aria-label': 'Verificação Eletrônica',
    tabindex: '-1',
    'data-surface': 'dark',
    '(keydown.escape)': 'closed.emit()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IdentityCameraComponent {
  /** The operator's code for it. */
  readonly documentType = input.required<string>();
  readonly captured = output<IdentityPhotos>();
  /** The user wants no more of it. */
  readonly closed = output();

  private readonly user = inject(UserQueries);
  private readonly target = viewChild.required<ElementRef<HTMLElement>>('target');

  /**
   * Covers both pauses: true from the beginning, false when a widget starts, true again once the
   * document is complete.
   */
  protected readonly isWaiting = signal(true);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const { body } = inject(DOCUMENT);
    const focus = new DialogFocus();
    const destroyRef = inject(DestroyRef);
    // The listeners need the target element, which the required view query can give only after
    // rendering.
    afterNextRender(() => {
      // Nothing of the page may stand above it.
      body.append(element);
      // Comes after the move, because an element that is moved in the page loses the focus.
      focus.take(element);
      // These two events only leave a notice in the console; they don't change the course of the
      // chain. The DestroyRef is passed on because this callback runs outside the injection
      // context.
      merge(
        this.listen('VDDocument_cameraStarted').pipe(map(() => 'Camera on the device started')),
        this.listen('VDDocument_cameraFailure').pipe(map(() => 'Camera on the device fails to launch')),
      )
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe((notice) => console.info(notice));
      this.photograph()
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe((photos) => this.captured.emit(photos));
    });
    // The element no longer stands where Angular put it, so it is taken out of the body here.
    destroyRef.onDestroy(() => {
      focus.release();
      element.remove();
    });
  }

  /**
   * Nothing is emitted unless both steps give photos. If the document step ends without them, the
   * chain completes there: the face widget doesn't start, and the element stays until it is
   * closed.
   */
  private photograph(): Observable<IdentityPhotos> {
    return timer(START_DELAY).pipe(
      switchMap(() => this.photographDocument()),
      tap(() => this.isWaiting.set(true)),
      delay(START_DELAY),
      switchMap((document) =>
        this.photographFace().pipe(map(([face, life]): IdentityPhotos => [document, face, life])),
      ),
    );
  }

  private photographDocument(): Observable<DocumentPhotos> {
    const type = this.documentType();
    const isPassport = type === PASSPORT;
    // An identity card's front is named IdentityCard-front.jpeg; a passport has no side, so its
    // page is Passport.jpeg.
    const page = (image: unknown, Tag: DocumentPage['Tag'], side = ''): DocumentPage => ({
      Filename: `${type}${side}.jpeg`,
      ImageBase64: imageOf(image),
      Tag,
    });
    // Each event becomes a function that changes the list of pages. A front starts the list anew,
    // and a back keeps only the first page before it. Front 1, back 2, front 3, back 4 thus give
    // [1], [1, 2], [3] and [3, 4], so that a repeated shot replaces the old pair.
    const pages$ = merge(
      this.listen('VDDocument_obverseDetection').pipe(
        map((image) => () => [isPassport ? page(image, '') : page(image, 'FRONT', '-front')]),
      ),
      this.listen('VDDocument_reverseDetection').pipe(
        map((image) => (pages: readonly DocumentPage[]) => [...pages.slice(0, 1), page(image, 'BACK', '-back')]),
      ),
    ).pipe(scan((pages: readonly DocumentPage[], add) => add(pages), []));
    const country = this.user.infoResponseSubject$.value?.country_ip;
    // Exactly one of the two keys gets a list. The other is set to undefined, which also overrides
    // a value that documentSettings may hold for it.
    const settings = {
      ...documentSettings,
      passport: isPassport ? [PASSPORT] : undefined,
      documents: isPassport ? undefined : [country],
    };
    // Only a full set counts: one page for a passport, two for the others. A new front after a
    // full pair makes the set incomplete again, until its back follows.
    return this.run(
      'VDDocument',
      settings,
      pages$.pipe(map((Pages) => (Pages.length === (isPassport ? 1 : 2) ? { Pages, document_type: type } : undefined))),
    );
  }

  private photographFace(): Observable<readonly [FacePhoto, FacePhoto]> {
    const photos$ = this.listen<{ readonly image?: string; readonly image_alive?: string } | null>(
      'VDAlive_faceDetection',
    ).pipe(
      map((detail): readonly [FacePhoto, FacePhoto] => [
        { document_type: 'Face', Filename: 'face.jpeg', ImageBase64: imageOf(detail?.image) },
        { document_type: 'ProofOfLife', Filename: 'alive.jpeg', ImageBase64: imageOf(detail?.image_alive) },
      ]),
    );
    return this.run('VDAlive', livenessSettings, photos$);
  }

  /** The last photos when the widget has ended by itself. Without them the user closes the rest. */
  private run<Photos>(
    widget: 'VDDocument' | 'VDAlive',
    settings: object,
    photos$: Observable<Photos | undefined>,
  ): Observable<Photos> {
    // Emits nothing itself. As the second source of the merge it is subscribed to last, so the
    // listeners are in place before the widget can tell anything.
    const start$ = defer(() => {
      this.isWaiting.set(false);
      trubioWidgets()[`make${widget}Widget`]?.()(settings);
      return EMPTY;
    });
    // The photos are held back until the widget reports that it is unmounted, and then only the
    // latest go on. The undefined at the start gives takeLast a value even when no photo came, so
    // the filter below can note the interruption.
    return merge(
      photos$.pipe(startWith(undefined), takeUntil(this.listen(`${widget}_unmounted`)), takeLast(1)),
      start$,
    ).pipe(
      filter((photos) => {
        if (!photos) {
          console.info('Documents Capture Interrupted');
        }
        return photos !== undefined;
      }),
      finalize(() => trubioWidgets()[`destroy${widget}Widget`]?.()),
    );
  }

  /** What the widgets tell. */
  private listen<Detail>(event: string): Observable<Detail> {
    // Reads the target at the time of the call, so it must not be called before the first render.
    return fromEvent<CustomEvent<Detail>>(this.target().nativeElement, event).pipe(map(({ detail }) => detail));
  }
}
