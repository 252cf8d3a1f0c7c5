import { ChangeDetectionStrategy, Component, inject, ViewContainerRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MobileBottomModalService } from '@modules/mobile-bottom-modal/mobile-bottom-modal.service';
import { switchMap, take } from 'rxjs';

/** The place of the sheet at the bottom of the frame. It holds one component at a time, with the plain data it is given. */
@Component({
  selector: 'mobile-bottom-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class MobileBottomModalComponent {
  constructor() {
    const place = inject(ViewContainerRef);
    inject(MobileBottomModalService)
      .getProjectModal()
      .pipe(
        switchMap(({ component, inputs }) => {
          place.clear();
          const { instance } = place.createComponent(component);
          return Object.assign(instance, inputs).closeModal$.pipe(take(1));
        }),
        takeUntilDestroyed(),
      )
      .subscribe(() => place.clear());
  }
}
