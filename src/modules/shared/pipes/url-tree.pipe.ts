import { inject, Pipe, PipeTransform } from '@angular/core';
import { Params, Router, UrlTree } from '@angular/router';

/**
 * For a `routerLink` that leads to an address given as text, with a query added to it.
 * The text itself would count as one not yet encoded, and an encoded "/" in it would be encoded twice.
 */
@Pipe({ name: 'urlTree' })
export class UrlTreePipe implements PipeTransform {
  private readonly router = inject(Router);

  transform(address: string | null | undefined, queryParams?: Params): UrlTree | null {
    if (!address) {
      return null;
    }
    const tree = this.router.parseUrl(address);
    Object.assign(tree.queryParams, this.router.createUrlTree(['/'], { queryParams }).queryParams);
    return tree;
  }
}
