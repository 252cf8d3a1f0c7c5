/*
 * Fetches the content named in the route's data and puts it in one of two places: its own signal,
 * or the projector's subject for the surrounding frame. The preloader shows from creation until
 * the fetch ends.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, ErrorHandler, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { PreloaderComponent } from '@modules/shared/preloader/preloader.component';
import { finalize } from 'rxjs';
import { CmsRouteContent } from './cms-route';
import { CmsRouteContentComponent } from './cms-route-content.component';
import { CmsRouteService } from './cms-route.service';
import { CmsRouterProjectorService } from './cms-router-projector.service';

/** A page that editors have added. Its content stands here, or in the frame around the pages, as long as it is open. */
@Component({
  selector: 'cms-route-container',
  imports: [CmsRouteContentComponent, PreloaderComponent],
  template: `
    <preloader [isLoading]="isLoading()" />
    @if (content(); as content) {
      <cms-route-content [content]="content" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsRouteContainerComponent {
  private readonly projector = inject(CmsRouterProjectorService);
  private readonly errorHandler = inject(ErrorHandler);

  protected readonly isLoading = signal(true);
  protected readonly content = signal<CmsRouteContent | undefined>(undefined);

  constructor() {
    // The snapshot is read once, so a later change of the route's data does not fetch again while
    // this component lives.
    const { urlToFetch, withMainFrame } = inject(ActivatedRoute).snapshot.data;
    // finalize ends the loading state on success, failure and leaving alike. takeUntilDestroyed
    // without an argument needs the constructor's injection context.
    inject(CmsRouteService)
      .fetchContent(urlToFetch)
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe({
        // The content goes to one place only, or it would be drawn twice.
        next: (content) =>
          withMainFrame ? this.projector.showContentAsMain$.next(content) : this.content.set(content),
        // After a failure the content stays unset and the page is left empty.
        error: (error: unknown) => this.errorHandler.handleError(error),
      });
    // The frame's content is held outside this component, so it has to be cleared on leaving, or
    // it would stay over the next page.
    inject(DestroyRef).onDestroy(() => this.projector.showContentAsMain$.next(undefined));
  }
}
