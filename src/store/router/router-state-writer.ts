import { Injectable, inject } from '@angular/core';
import { Router, RoutesRecognized } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { RouterStateSerializer } from './router-state-serializer';
import { routesRecognized } from './router.reducer';

/** Keeps the slice at the page that was asked for last; guards run later, and what they refuse stays written. */
@Injectable({ providedIn: 'root' })
export class RouterStateWriter {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly serializer = inject(RouterStateSerializer);

  start(): void {
    this.router.events
      .pipe(filter((event) => event instanceof RoutesRecognized))
      .subscribe(({ id, state }) =>
        this.store.dispatch(routesRecognized({ state: this.serializer.serialize(state), navigationId: id })),
      );
  }
}
