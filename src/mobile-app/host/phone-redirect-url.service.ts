import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type {
  InAppBrowserEventName,
  InAppBrowserListener,
  InAppBrowserWindow,
} from '@modules/shared/phone-bridge/in-app-browser';
import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

/** The app in which users prove who they are. */
const IDENTITY_APP = 'mobywatel://';
/** An outside page ends by loading an address with one of these, which names the user's next step in the app. */
const RETURN_FRAGMENTS = ['#action', '#modal-register-authologic-status'];

const ignore = (): void => undefined;

/** Opens outside pages, such as payments, above the app, and takes the user back when the page says so. */
export abstract class PhoneRedirectUrlService {
  private readonly router = inject(Router);
  protected readonly inAppBrowser = phoneBridge()?.inAppBrowser;

  protected abstract readonly eventNames: readonly InAppBrowserEventName[];
  private readonly handlers: Readonly<Record<InAppBrowserEventName, InAppBrowserListener>> = {
    beforeload: ({ url = '', load }) => (url.startsWith(IDENTITY_APP) ? this.startIdentityApp(url) : load?.()),
    loadstart: ({ url = '' }) => this.takeBack(url),
    loaderror: ignore,
    message: ignore,
    customscheme: ignore,
    exit: () => this.unfollow(),
  };

  /** The open window, while it is followed. */
  private iabRef?: InAppBrowserWindow;
  private mObywatelFirstRequest = true;

  redirect(url: string, target: string, options: string): void {
    this.mObywatelFirstRequest = true;
    this.follow(this.inAppBrowser?.open(url, target, options));
  }

  protected abstract openIdentityApp(url: string): void;

  protected follow(browser: InAppBrowserWindow | undefined): void {
    this.unfollow();
    this.iabRef = browser;
    this.eventNames.forEach((name) => browser?.addEventListener(name, this.handlers[name]));
  }

  private unfollow(): void {
    this.eventNames.forEach((name) => this.iabRef?.removeEventListener(name, this.handlers[name]));
    this.iabRef = undefined;
  }

  private takeBack(url: string): void {
    if (RETURN_FRAGMENTS.some((fragment) => url.includes(fragment))) {
      this.iabRef?.close();
      void this.router.navigateByUrl(`/br#${url.split('#')[1]}`);
    }
  }

  /** An outside page asks for the app once before the user does. */
  private startIdentityApp(url: string): void {
    if (this.mObywatelFirstRequest) {
      this.mObywatelFirstRequest = false;
    } else {
      this.openIdentityApp(url);
    }
  }
}
