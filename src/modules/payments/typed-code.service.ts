import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { navigationAnswer } from '@modules/shared/services/navigation/navigation-answer';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';

const PARAMETER = 'coupon_code';

/** Keeps the code that a visitor has typed in the page's address, since the page begins anew with the sign-in. */
@Injectable({ providedIn: 'root' })
export class TypedCodeService {
  private readonly router = inject(Router);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly navigation = inject(NavigationService);

  get(): string {
    return this.router.routerState.snapshot.root.queryParamMap.get(PARAMETER) ?? '';
  }

  async signInFirst(code: string): Promise<void> {
    await this.keep(code);
    await this.navigation.navigateToLogin();
  }

  /** It was used. */
  forget(): void {
    if (this.get()) {
      void this.keep(null);
    }
  }

  private keep(code: string | null): Promise<boolean> {
    const extras = { queryParams: { [PARAMETER]: code }, queryParamsHandling: 'merge', replaceUrl: true } as const;
    return navigationAnswer(this.router.navigate([], extras), this.errorHandler);
  }
}
