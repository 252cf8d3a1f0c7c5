import { Injectable } from '@angular/core';
import { DefaultUrlSerializer, UrlTree } from '@angular/router';

/** Writes page addresses with a "/" at the end, and reads them back, which the router's own parser doesn't. */
@Injectable()
export class TrailingSlashUrlSerializer extends DefaultUrlSerializer {
  override serialize(tree: UrlTree): string {
    const url = super.serialize(tree);
    const lastPart = url.slice(url.lastIndexOf('/') + 1);
    if (url.includes('?') || lastPart.includes('.')) {
      return url;
    }
    const [path = '', ...fragment] = url.split('#');
    return [path.endsWith('/') ? path : `${path}/`, ...fragment].join('#');
  }

  override parse(url: string): UrlTree {
    const [path = ''] = url.split(/[?#]/, 1);
    return super.parse(escapeStrayPercents(tidyPath(path) + url.slice(path.length)));
  }
}

/** Does what redirects can't: they don't follow one another ("home", then an alias) nor act beside a dialog. */
function tidyPath(path: string): string {
  return path
    .replace(/\/+(?=\(|$)/g, '')
    .replace(/^(?=\()/, '/br')
    .replace(/^(\/?(?:br|en))\/home(?=[/(]|$)/, '$1');
}

/** Links from elsewhere may end in "?desconto=50%": the router would refuse the whole address. */
function escapeStrayPercents(url: string): string {
  return url.replace(/(?:%[\da-f]{2})+|%/gi, (code) => {
    try {
      // The text is used, or the production build drops the call.
      return decodeURIComponent(code) && code;
    } catch {
      return encodeURIComponent(code);
    }
  });
}
