import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, NavigationStart, Router } from '@angular/router';
import { PageLoadingBarService } from '@modules/core/page-loading-bar.service';
import { delay, filter, map, merge } from 'rxjs';

/** A line along the top edge while the page changes, or while somebody asks for it. The latest signal decides. */
@Component({
  selector: 'page-loading-bar',
  imports: [AsyncPipe],
  template: `
    <div class="sb-progress-bar-top" [class.is-active]="isActive$ | async">
      <div class="sb-progress-bar-top-element"></div>
      <div class="sb-progress-bar-top-element"></div>
    </div>
  `,
  styleUrl: './page-loading-bar.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageLoadingBarComponent {
  private readonly isNavigating$ = inject(Router).events.pipe(
    filter(
      (event) =>
        event instanceof NavigationStart ||
        event instanceof NavigationEnd ||
        event instanceof NavigationCancel ||
        event instanceof NavigationError,
    ),
    map((event) => event instanceof NavigationStart),
  );

  /** A moment late, because many signals come while a view is being checked. */
  protected readonly isActive$ = merge(inject(PageLoadingBarService).shouldBeActivated, this.isNavigating$).pipe(
    delay(0),
  );
}
