import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { EsportStreamEntry, streamIdOf } from './esport-stream-entry';
import { EsportStreamSelectionsComponent } from './esport-stream-selections.component';

/** By so many streams the list moves at once. */
export const STREAMS_OF_PAGE = 3;

/** The streams beside the one that plays, with their odds. The names of a match lead to its stream. */
@Component({
  selector: 'esport-stream-list',
  imports: [EsportStreamSelectionsComponent],
  template: `
    @for (stream of streams(); track streamIdOf(stream)) {
      @let id = streamIdOf(stream);
      @let isActive = stream === selectedStream();
      <esport-stream-selections
        [stream]="stream"
        [viewerLink]="'/br/visao-panoramica-mobile/' + id"
        [queryParams]="queryParams()"
        [class.is-active]="isActive"
        [attr.aria-current]="isActive"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-y: auto;
      overscroll-behavior: contain;

      @media (prefers-reduced-motion: no-preference) {
        scroll-behavior: smooth;
      }
    }

    esport-stream-selections {
      border-bottom: 1px solid var(--kv-line);
      border-left: 3px solid var(--kv-paper);
      background: var(--kv-paper);

      &.is-active {
        border-left-color: var(--kv-pen);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamListComponent {
  readonly streams = input<readonly EsportStreamEntry[]>([]);
  readonly selectedStream = input<EsportStreamEntry>();

  protected readonly streamIdOf = streamIdOf;
  /** They hold the page to which the user returns. */
  protected readonly queryParams = toSignal(inject(ActivatedRoute).queryParams, { requireSync: true });

  constructor() {
    const { nativeElement: box } = inject<ElementRef<HTMLElement>>(ElementRef);
    inject(EsportService)
      .onStreamsListArrowDirectionSubject$.pipe(takeUntilDestroyed())
      .subscribe((pages) => {
        const height = STREAMS_OF_PAGE * (box.firstElementChild?.getBoundingClientRect().height ?? 0);
        // The user may have moved the list by hand since.
        box.scrollTo({ top: (Math.round(box.scrollTop / height) + pages) * height });
      });
  }
}
