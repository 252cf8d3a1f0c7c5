import { DOCUMENT, inject, Injectable } from '@angular/core';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { UserBalance } from '@modules/shared/models/user-balance';
import { UserInfo } from '@modules/shared/models/user-info';
import { filter, fromEvent, map, Observable, of } from 'rxjs';
import { LoginResponse } from '../models/login-response';
import { ZvkMessageKind } from './zvk-message-kind.enum';

interface ZvkMessage {
  readonly kind: ZvkMessageKind;
  readonly payload?: unknown;
}

declare global {
  interface Window {
    /** Set by a hosting page that listened before the app did. */
    zvkReadyForReceiveExternalData?: boolean;
  }
}

/** Keeps the page that hosts the app, and the app, of one mind about who is signed in. */
@Injectable({ providedIn: 'root' })
export class ZvkMessageTransporterService {
  private readonly document = inject(DOCUMENT);

  sendDidLogin(): void {
    this.send(ZvkMessageKind.didLogin);
  }

  sendDidLogout(): void {
    this.send(ZvkMessageKind.didLogout);
  }

  sendUserInfo(info: UserInfo): void {
    this.send(ZvkMessageKind.receivedUserInfo, info);
  }

  sendUserInfoNotLoggedIn(info: UserInfo): void {
    this.send(ZvkMessageKind.receivedUserInfoNotLoggedIn, info);
  }

  sendUserBalance(balance: UserBalance): void {
    this.send(ZvkMessageKind.receivedUserBalance, balance);
  }

  sendLoginInfo(response: LoginResponse): void {
    this.send(ZvkMessageKind.receivedLoginInfo, response);
  }

  /** Reports an answer about the user to whoever listens on the page. */
  sendUserInfoUpdate(info: UserInfo): void {
    this.dispatch('user-info-update', info);
  }

  /** The answer with which the page has signed a user in. */
  didLogin(): Observable<LoginResponse> {
    return this.receive(ZvkMessageKind.didLogin).pipe(
      map((payload) => (payload as { readonly rawResponse?: LoginResponse } | null | undefined)?.rawResponse),
      filter(isFilled),
    );
  }

  didLogout(): Observable<void> {
    return this.receiveSignal(ZvkMessageKind.didLogout);
  }

  doUpdateUserInfo(): Observable<void> {
    return this.receiveSignal(ZvkMessageKind.doUpdateUserInfo);
  }

  readyForReceiveExternalData(): Observable<void> {
    return this.document.defaultView?.zvkReadyForReceiveExternalData
      ? of(undefined)
      : this.receiveSignal(ZvkMessageKind.readyForReceiveExternalData);
  }

  private send(kind: ZvkMessageKind, payload?: unknown): void {
    this.dispatch('zvkMessage', { kind, payload });
  }

  private dispatch(name: string, detail: object): void {
    this.document.dispatchEvent(new CustomEvent(name, { detail }));
  }

  private receive(kind: ZvkMessageKind): Observable<unknown> {
    return fromEvent<CustomEvent<ZvkMessage | null>>(this.document, 'fromZvkMessage').pipe(
      filter(({ detail }) => detail?.kind === kind),
      map(({ detail }) => detail?.payload),
    );
  }

  private receiveSignal(kind: ZvkMessageKind): Observable<void> {
    return this.receive(kind).pipe(map(() => undefined));
  }
}
