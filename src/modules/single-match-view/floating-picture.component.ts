/*
 * Shows projected content in its own place, or small and fixed in a corner once the user has
 * scrolled past it. An observer on the host element reports how much of that place is in sight,
 * which sets a private signal; together with the input it decides the class and the close button.
 * The component doesn't hide itself: it only emits that the user wants it closed or that its place
 * is back in sight, and the parent acts on that.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** Of the picture's height: with less in sight it stays in a corner of the screen. */
const LEAST_IN_SIGHT = 0.25;

/** Holds a moving picture. Scrolled away upwards, it goes on in the corner that the betslip leaves free. */
@Component({
  selector: 'floating-picture',
  imports: [ZvkIconComponent],
  template: `
    <div class="sb-iframe" [class.is-fixed]="isSmall()">
      @if (isSmall()) {
        <button type="button" class="btn-icon btn-close-tv" aria-label="Fechar vídeo" (click)="closed.emit()">
          <zvk-icon name="close" />
        </button>
      }
      <ng-content />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .sb-iframe {
      position: relative;
      height: 100%;
    }

    .is-fixed {
      --small-width: min(48vw, 280px);
      --foot: calc(var(--kv-nav) + var(--kv-safe-bottom));

      position: fixed;
      bottom: calc(var(--foot) + var(--kv-s2));
      z-index: var(--kv-z-sticky);
      width: var(--small-width);
      height: auto;
      aspect-ratio: 16 / 9;
      margin-left: var(--kv-s2);
    }

    /* The card of a lone pick takes both corners. */
    :host-context(body.active-fastbet) .is-fixed {
      --foot: calc(var(--kv-nav) + var(--kv-safe-bottom) + var(--kv-foot));
    }

    /* The page ends above the small picture, so that it covers no odds. Wider pages may have two of them. */
    @media (width < 1080px) {
      .is-fixed::before {
        position: fixed;
        inset: auto 0 0;
        z-index: -1;
        height: calc(var(--small-width) * 9 / 16 + 2 * var(--kv-s2) + var(--foot));
        border-top: 1px solid var(--kv-line);
        background: var(--kv-paper);
        content: '';
      }
    }

    .btn-close-tv {
      position: absolute;
      top: 0;
      right: 0;
      z-index: 1;
      background: var(--kv-board);
      color: var(--kv-board-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FloatingPictureComponent {
  readonly canFloat = input(true);
  /** The user doesn't want to see the small one. */
  readonly closed = output();
  /** The picture's own place has come into sight again. */
  readonly returned = output();

  private readonly isScrolledAway = signal(false);
  /**
   * Turning canFloat off puts the picture back in its place even while that is out of sight.
   * Turned on again, it floats without further scrolling, as the scroll state is kept.
   */
  readonly isSmall = computed(() => this.canFloat() && this.isScrolledAway());

  constructor() {
    const { nativeElement } = inject<ElementRef<Element>>(ElementRef);
    // The host is watched, not the inner box: the box is in sight as soon as it is fixed, and
    // would switch straight back. Several reports may come at once, of which the last is the
    // newest. For a picture 200 pixels high the limit lies at 50.
    const observer = new IntersectionObserver((entries) => this.update(entries.at(-1)!), { threshold: LEAST_IN_SIGHT });
    observer.observe(nativeElement);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  private update({ isIntersecting, boundingClientRect }: IntersectionObserverEntry): void {
    // A negative top means that the place has left upwards. One that is still below the screen has
    // a positive top, so it doesn't float before the user has reached it.
    this.isScrolledAway.set(!isIntersecting && boundingClientRect.top < 0);
    if (isIntersecting) {
      // The observer also reports once when it starts, so this is emitted at the beginning too if
      // the place is in sight.
      this.returned.emit();
    }
  }
}
