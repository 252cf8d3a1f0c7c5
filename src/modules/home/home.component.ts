import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageRoutes } from './page.routes';

/** A plain list of the pages that have a name. */
@Component({
  selector: 'page-home',
  imports: [RouterLink],
  templateUrl: './home.component.html',
  styles: ':host { display: block; background: var(--kv-paper); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeComponent {
  protected readonly pages = pageRoutes
    .map(({ path, matchedPath, label }) => ({ path: path ?? matchedPath, label }))
    .filter(({ path, label }) => path && label);
}
