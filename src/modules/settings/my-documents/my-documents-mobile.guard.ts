/*
 * Lets the web app through to the desktop's page of documents and redirects the others to the
 * phone's address.
 */
import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppType } from '@modules/shared/enums/app-type.enum';

/** Leads every app but the desktop's to the phone's page of documents. */
@Injectable({ providedIn: 'root' })
export class MyDocumentsMobileGuard implements CanActivate {
  private readonly isWeb = inject(EnvironmentHelper).config.app === AppType.web;
  private readonly router = inject(Router);

  canActivate(): boolean | UrlTree {
    // Returning a UrlTree makes the router cancel this navigation and start one to that address.
    return this.isWeb || this.router.createUrlTree(['/br', 'configurações', 'meus-documentos-celular']);
  }
}
