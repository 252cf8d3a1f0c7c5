import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class ServiceWorkerService {
  init(): void {
    // The app has no service worker yet.
  }
}
