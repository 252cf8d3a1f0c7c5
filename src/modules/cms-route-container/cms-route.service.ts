import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { EMPTY, Observable } from 'rxjs';
import { CmsRouteContent } from './cms-route';

/** Fetches and prepares what the editors' pages show. */
@Injectable({ providedIn: 'root' })
export class CmsRouteService {
  private readonly http = inject(HttpClient);
  private readonly sanitizer = inject(DomSanitizer);

  /** Nothing for the page whose copies the editors' pages are: it has a place in the route table, but no content. */
  fetchContent(address: string | undefined): Observable<CmsRouteContent> {
    return address ? this.http.get<CmsRouteContent>(address) : EMPTY;
  }

  /** These pages exist to run the operator's own markup, so it is inserted as it comes. */
  safeContent(markup: string | null | undefined): SafeHtml | undefined {
    return markup ? this.sanitizer.bypassSecurityTrustHtml(markup) : undefined;
  }
}
