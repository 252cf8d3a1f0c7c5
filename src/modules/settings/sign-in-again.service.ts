import { inject, Injectable, signal } from '@angular/core';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { finalize } from 'rxjs';

/** Ends the session and opens the sign-in dialog on the home page. The account page that asks for it goes with the user. */
@Injectable({ providedIn: 'root' })
export class SignInAgainService {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);

  /** While the sign-out runs, its page changes nothing any more. */
  readonly isRunning = signal(false);

  start(): void {
    this.isRunning.set(true);
    this.authorization
      .logOutAfterChange()
      .pipe(
        catchToEmpty(),
        finalize(() => this.isRunning.set(false)),
      )
      .subscribe(() => void this.openSignIn());
  }

  private async openSignIn(): Promise<void> {
    await this.navigation.navigateToHome();
    await this.navigation.navigateToLogin();
  }
}
