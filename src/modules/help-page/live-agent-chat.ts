/*
 * Loads the provider's script and keeps one chat button that fits the present sign-in state.
 * `setChatParams` has to come before `begin`, which subscribes to `reloadChat$`. Each sign-in
 * state then runs through `rebuild`: hide the chat, fetch the details, clear the page, wait for
 * the script, configure the button. `isVisible$` of `LiveAgentService` is true only after the last
 * step, and `window.LiveAgent` tells whether the script has done its work.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppVersionService } from '@modules/app-version/app-version.service';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { createScript } from '@modules/shared/services/scripts/create-script';
import type { LiveAgent, LiveAgentButton } from '@modules/shared/services/scripts/live-agent';
import { AccountDetails } from '@modules/user-manager/models/account-details';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, defer, Observable, of, Subscription, switchMap, tap } from 'rxjs';
import { LiveAgentRemoteLogger } from './live-agent-remote-logger';
import { LiveAgentService } from './live-agent.service';
import { removeWidgets } from './remove-widgets';

/** The provider finds its own script by this id. */
const SCRIPT_ID = 'gx_q8i7fh0f';

interface ChatParams {
  readonly scriptUrl: string;
  readonly chatId: string;
  readonly loggedInChatId: string;
}

/**
 * Embeds the provider's chat. From its beginning on it follows who is signed in, on every page: whoever comes next
 * never chats under the former one's name.
 */
@Injectable({ providedIn: 'root' })
export class LiveAgentChat {
  private readonly document = inject(DOCUMENT);
  private readonly window = this.document.defaultView!;
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly authorization = inject(AuthorizationService);
  private readonly agent = inject(LiveAgentService);
  private readonly logger = inject(LiveAgentRemoteLogger);
  private readonly device = inject(DeviceTypeService);
  private readonly version = inject(AppVersionService).localVersion;
  private readonly isMobileApp = inject(MobileGuardService).isMobileApp;

  private chatParams: ChatParams = { scriptUrl: '', chatId: '', loggedInChatId: '' };
  private container?: HTMLElement;
  /**
   * Set only between `configure` and the next `clear`; `openChatWidget` does nothing without it.
   */
  private chatButton?: LiveAgentButton;
  private following?: Subscription;

  /** Builds the chat for whoever is signed in, and anew at each sign-in and sign-out. */
  readonly reloadChat$: Observable<unknown> = this.authorization.isLoggedIn.pipe(
    switchMap((isLoggedIn) => this.rebuild(!!isLoggedIn)),
  );

  setChatParams(scriptUrl: string, chatId: string, loggedInChatId: string): void {
    // The ids are read at each build, so new ones count from the next build on. The address is
    // read only when a script element is made.
    this.chatParams = { scriptUrl, chatId, loggedInChatId };
  }

  /** A chat that is there already stays as it is, with its conversation. */
  begin(): void {
    if (!this.agent.isVisible$.value) {
      this.agent.registerChat(() => this.openChatWidget());
      // A former run may still be waiting for its script. Were it kept, two runs would each build
      // a button at the next sign-in.
      this.following?.unsubscribe();
      this.following = this.reloadChat$.subscribe();
    }
  }

  openChatWidget(): void {
    const { LiveAgent: provider } = this.window;
    // A window that is open already isn't opened twice, but the call is still logged below.
    if (!provider?.instance.hasOpenedWidget()) {
      this.chatButton?.onClick();
    }
    if (provider && this.chatButton) {
      this.logger.log({
        cookies: this.logger.getLACookies(),
        date: new Date().toUTCString(),
        isLoggedIn: this.authorization.isLoggedIn.value,
        deviceType: this.device.device,
        logVersion: 'v1',
        userDetails: readUserDetails(provider),
        appVersion: this.isMobileApp ? this.version.value : undefined,
      });
    }
  }

  private rebuild(isLoggedIn: boolean): Observable<unknown> {
    // `defer` ties the hiding to the subscription, so that merely calling `rebuild` changes
    // nothing.
    return defer(() => {
      this.agent.isVisible$.next(false);
      // The support can ask for what doesn't come.
      return isLoggedIn ? this.authorization.getDetails().pipe(catchError(() => of(undefined))) : of(undefined);
    }).pipe(
      switchMap((details) => {
        // Runs for each set of details, so a second one would build the chat afresh.
        const anchor = this.clear();
        return this.loadProvider().pipe(tap((provider) => this.configure(provider, anchor, isLoggedIn, details)));
      }),
    );
  }

  /** Takes the former chat out of the page, and makes room for the next one. */
  private clear(): HTMLElement {
    const provider = this.window.LiveAgent;
    if (provider?.instance.hasOpenedWidget()) {
      provider.instance.closeOpenedWidget();
    }
    // Asked again after the closing: the widgets are taken out only when the provider reports no
    // open window.
    if (provider && this.chatButton && !provider.instance.hasOpenedWidget()) {
      removeWidgets(this.document, provider, this.chatButton);
    }
    // Made once and then reused; later builds only exchange what is in it.
    if (!this.container) {
      this.container = this.document.createElement('div');
      this.container.id = 'live-agent-chat-button-container';
      this.document.body.append(this.container);
    }
    // From here until `configure` there is no button, so a click can't open the former user's
    // chat.
    this.chatButton = undefined;
    delete this.window.chatButton;
    const anchor = this.document.createElement('div');
    anchor.id = 'chat-button';
    this.container.replaceChildren(anchor);
    return anchor;
  }

  /** Says nothing when the script can't be loaded; the next sign-in or visit to the help page asks for it again. */
  private loadProvider(): Observable<LiveAgent> {
    // Emits at most once and neither completes nor fails, so a script that can't be loaded doesn't
    // end `reloadChat$`. The next sign-in still gets its turn.
    return new Observable((subscriber) => {
      // Serves both events, since what counts is whether the global is there. A failed element has
      // to go: `findScript` would find it again, and its events are already past.
      const finish = () => {
        if (this.window.LiveAgent) {
          subscriber.next(this.window.LiveAgent);
        } else {
          script?.remove();
        }
      };
      const script = this.window.LiveAgent ? undefined : this.findScript();
      // Either the provider is there already and is passed on at once, or there is no script to
      // wait for.
      if (!script) {
        finish();
        return undefined;
      }
      script.addEventListener('load', finish);
      script.addEventListener('error', finish);
      // Takes off the listeners but leaves the element. If someone signs in while the script is
      // loading, the next run finds it by its id and waits for the same load.
      return () => {
        script.removeEventListener('load', finish);
        script.removeEventListener('error', finish);
      };
    });
  }

  /** The one that is on its way already, or a new one. */
  private findScript(): HTMLElement | undefined {
    const former = this.document.getElementById(SCRIPT_ID);
    const script = former ? undefined : createScript(this.document, this.chatParams.scriptUrl);
    if (script) {
      script.id = SCRIPT_ID;
      script.async = true;
      this.document.head.append(script);
    }
    return former ?? script;
  }

  private configure(provider: LiveAgent, anchor: HTMLElement, isLoggedIn: boolean, details?: AccountDetails): void {
    // The provider outlives each sign-in and would otherwise keep the former user's details.
    provider.clearAllUserDetails();
    provider.instance.isMobileBrowser = true;
    if (details) {
      provider.setUserDetails(details.email, details.first_name, details.last_name);
      // The birth date is passed on only in editions whose contact fields name it.
      if (details.birth_date && this.environment.ladeskContactField.includes('birth_date')) {
        provider.addContactField('DOB', details.birth_date);
      }
    }
    const { chatId, loggedInChatId } = this.chatParams;
    // With the ids `guests` and `players`, a signed-in visitor gets `players`, even if the details
    // couldn't be fetched.
    this.chatButton = provider.createButton(isLoggedIn ? loggedInChatId : chatId, anchor);
    this.window.chatButton = this.chatButton;
    // Comes last, so that whoever reacts to it finds a button that can be clicked.
    this.agent.isVisible$.next(true);
  }
}

/**
 * The details are only for the log. If the provider throws or they can't be written as JSON, the
 * entry goes out without them.
 */
function readUserDetails(provider: LiveAgent): string | undefined {
  try {
    return encodeURIComponent(JSON.stringify(provider.instance.getUserDetails()));
  } catch {
    return undefined;
  }
}
