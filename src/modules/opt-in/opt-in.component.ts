import { afterNextRender, ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { keepTryingUnlessRefused } from '@modules/core/api-repository/keep-trying';
import { UserQueries } from '@modules/shared/user/user-queries';
import { distinctUntilChanged, filter, switchMap } from 'rxjs';
import { OptInService } from './opt-in.service';

/** Stands below a promotion's text and draws nothing: the picture in that text takes part for whoever is signed in. */
@Component({
  selector: 'opt-in',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptInComponent {
  private readonly optIn = inject(OptInService);
  private readonly user = inject(UserQueries);
  private readonly destroyRef = inject(DestroyRef);
  private imagePromotionId?: string;

  constructor() {
    // An answer that comes later opens no dialog above another page.
    this.destroyRef.onDestroy(() => this.optIn.cleanUp());
    afterNextRender(() => {
      this.imagePromotionId = this.optIn.getImagePromotionId();
      if (this.imagePromotionId) {
        this.followUser(this.imagePromotionId);
      }
    });
  }

  private followUser(id: string): void {
    this.user.isLoggedIn
      .pipe(
        filter((isLoggedIn) => isLoggedIn !== undefined),
        distinctUntilChanged(),
        switchMap(() => {
          this.optIn.cleanUp();
          return this.optIn.fetchImagePromotion(id).pipe(keepTryingUnlessRefused());
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.optIn.setUp());
  }
}
