import { ChangeDetectionStrategy, ChangeDetectorRef, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { SignInMark } from '@modules/shared/user/sign-in-mark';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, map, merge, pairwise } from 'rxjs';

/**
 * The outlet of an area whose pages hold what belongs to the user: the open page begins anew when the user goes, and
 * when a visitor signs in. Once another window has signed somebody in or out, it takes no press until it is known who is
 * there: the operator's own forms would do it for them.
 */
@Component({
  selector: 'user-pages',
  imports: [RouterOutlet],
  template: `
    @if (isOpen()) {
      <router-outlet />
    }
  `,
  styles: `
    :host {
      transition: opacity var(--kv-t-state);
    }
    /* Most answers are there before anybody sees it. */
    :host([inert]) {
      opacity: 0.5;
      transition-delay: 0.5s;
    }
  `,
  host: { '[inert]': 'isUserUnsure()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPagesComponent {
  private readonly view = inject(ChangeDetectorRef);
  private readonly signInMark = inject(SignInMark);
  private readonly user = inject(UserQueries);
  protected readonly isUserUnsure = toSignal(
    // Whoever is signed out before the answer gets none any more.
    merge(this.signInMark.otherWindow$, this.user.infoResponseSubject$, this.user.isLoggedIn).pipe(
      map(() => !!this.user.isLoggedIn.value && !this.signInMark.isOwn()),
    ),
  );
  protected readonly isOpen = signal(true);

  constructor() {
    const { isLoggedIn, userGone$ } = this.user;
    const signedIn$ = isLoggedIn.pipe(
      // A machine's user is still known while only the network is away, and goes on where they were.
      filter((isSignedIn) => isSignedIn || !this.user.userType),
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
