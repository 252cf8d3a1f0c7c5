import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class MobileRedirectUrlService {
  initRedirector(): void {
    // The page around the app asks for no redirects yet.
  }
}
