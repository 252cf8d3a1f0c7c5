import { Params } from '@angular/router';

/** Reads the parts of an address inside the app. */
export class UrlParts {
  private readonly url: URL;

  constructor(address: string) {
    // Any origin will do: only what follows it is read.
    this.url = new URL(address, 'http://app.invalid');
  }

  /** Percent-encoded, with a "/" at its end. */
  get path(): string {
    return this.url.pathname.replace(/\/?$/, '/');
  }

  getFragment(): string {
    return this.url.hash.slice(1);
  }

  /** The last value of each name; nothing without a query. */
  getQueryParams(): Params | undefined {
    const params = Object.fromEntries(this.url.searchParams);
    return Object.keys(params).length > 0 ? params : undefined;
  }
}
