/*
 * Turns the custom events that arrive on the document into one stream of payloads for each kind of
 * message. The public methods differ only in the kind they pick, and each subscription listens to
 * the document on its own. Nothing is stored, so a message sent before anyone subscribes is lost.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { filter, fromEvent, map, Observable } from 'rxjs';
import { ZvkRouterMessageKind } from './zvk-router-message-kind.enum';

interface ZvkRouterMessage {
  readonly kind: ZvkRouterMessageKind;
  readonly payload?: string | null;
}

/** Sorts the messages that the web-components bundle sends to the router. */
@Injectable({ providedIn: 'root' })
export class ZvkRouterMessageTransporterService {
  private readonly messages$ = fromEvent<CustomEvent<ZvkRouterMessage | null>>(
    inject(DOCUMENT),
    'zvkRouterMessage',
  ).pipe(map(({ detail }) => detail));

  navigateByUrl(): Observable<string> {
    return this.payloads(ZvkRouterMessageKind.navigateByUrl);
  }

  navigateToPlace(): Observable<string> {
    return this.payloads(ZvkRouterMessageKind.navigateToPlace);
  }

  navigateToModal(): Observable<string> {
    return this.payloads(ZvkRouterMessageKind.navigateToModal);
  }

  navigateToFragment(): Observable<string> {
    return this.payloads(ZvkRouterMessageKind.navigateToFragment);
  }

  clearFragment(): Observable<string> {
    return this.payloads(ZvkRouterMessageKind.clearFragment);
  }

  private payloads(kind: ZvkRouterMessageKind): Observable<string> {
    // An event without detail carries null, which matches no kind and is dropped here. A message
    // without payload gives an empty string, so subscribers can rely on text.
    return this.messages$.pipe(
      filter((message) => message?.kind === kind),
      map((message) => message?.payload ?? ''),
    );
  }
}
