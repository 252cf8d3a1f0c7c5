import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/** Ends the session and opens the sign-in dialog on the home page. The account page that asks for it goes with the user. */
@Injectable({ providedIn: 'root' })
export class SignInAgainService {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly errorHandler = inject(ErrorHandler);

  start(): void {
    this.authorization.logOut().subscribe({
      next: () => void this.openSignIn(),
      error: (error: unknown) => this.errorHandler.handleError(error),
    });
  }

  private async openSignIn(): Promise<void> {
    await this.navigation.navigateToHome();
    await this.navigation.navigateToLogin();
  }
}
