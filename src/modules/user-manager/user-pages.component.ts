import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { whenUserGoes } from './services/when-user-goes';

/** The outlet of an area whose pages hold what belongs to the user: when the user goes, the open page begins anew. */
@Component({
  selector: 'user-pages',
  imports: [RouterOutlet],
  template: `
    @for (visit of [visit()]; track visit) {
      <router-outlet />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPagesComponent {
  protected readonly visit = signal(0);

  constructor() {
    whenUserGoes(() => this.visit.update((visit) => visit + 1));
  }
}
