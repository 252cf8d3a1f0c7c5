import { ChangeDetectionStrategy, Component, inject, ViewContainerRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { MobileBottomModalService } from '@modules/mobile-bottom-modal/mobile-bottom-modal.service';
import { filter, merge, switchMap, take } from 'rxjs';

/**
 * The place of the sheet at the bottom of the frame. It holds one component at a time, with the plain data it is given,
 * until that closes or the user sets off for elsewhere.
 */
@Component({
  selector: 'mobile-bottom-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MobileBottomModalComponent {
  constructor() {
    const place = inject(ViewContainerRef);
    const leaves$ = inject(Router).events.pipe(filter((event) => event instanceof NavigationStart));
    inject(MobileBottomModalService)
      .getProjectModal()
      .pipe(
        switchMap(({ component, inputs }) => {
          place.clear();
          const { instance } = place.createComponent(component);
          return merge(Object.assign(instance, inputs).closeModal$, leaves$).pipe(take(1));
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => place.clear());
  }
}
