import { inject, Injectable } from '@angular/core';
import { CanActivate, CanActivateChild } from '@angular/router';
import { map, Observable } from 'rxjs';
import { AuthorizationService } from './authorization.service';

/** Keeps the sign-in dialog closed for a user who is signed in; it opens while that isn't known yet. */
@Injectable({ providedIn: 'root' })
export class LogInGuard implements CanActivate, CanActivateChild {
  private readonly authorizationService = inject(AuthorizationService);

  canActivate(): Observable<boolean> {
    return this.authorizationService.isLoggedIn.pipe(map((signedIn) => !signedIn));
  }

  canActivateChild(): Observable<boolean> {
    return this.canActivate();
  }
}
