import { ChangeDetectionStrategy, ChangeDetectorRef, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { filter, merge, pairwise } from 'rxjs';
import { UserQueries } from '@modules/shared/user/user-queries';

/**
 * The outlet of an area whose pages hold what belongs to the user: the open page begins anew when the user goes, and
 * when a visitor signs in.
 */
@Component({
  selector: 'user-pages',
  imports: [RouterOutlet],
  template: `
    @if (isOpen()) {
      <router-outlet />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPagesComponent {
  private readonly view = inject(ChangeDetectorRef);
  protected readonly isOpen = signal(true);

  constructor() {
    const authorization = inject(UserQueries);
    const { isLoggedIn, userGone$ } = authorization;
    const signedIn$ = isLoggedIn.pipe(
      // A machine's user is still known while only the network is away, and goes on where they were.
      filter((isSignedIn) => isSignedIn || !authorization.userType),
      pairwise(),
      filter(([before, now]) => before === false && now === true),
    );
    merge(userGone$, signedIn$)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.beginAnew());
  }

  /** The old page is gone at once; the new one comes with the next frame. */
  private beginAnew(): void {
    this.isOpen.set(false);
    this.view.detectChanges();
    this.isOpen.set(true);
  }
}
