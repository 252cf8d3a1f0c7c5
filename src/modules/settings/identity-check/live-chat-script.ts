import type { LiveAgent } from '@modules/shared/services/scripts/live-agent';

export interface LiveChatParams {
  /** The provider's button for visitors who are signed out. */
  readonly chatId: string;
  readonly loggedInChatId: string;
  readonly scriptUrl: string;
  readonly userDetailsUrl: string;
}

/** The text of a script that shows the chat's button whenever the hosting page tells who is signed in. */
export function createLiveChatScript(params: LiveChatParams): string {
  return `(${showChatAtSignIn})(${JSON.stringify(params)});`;
}

/** Runs on its own in the page, so it uses nothing from outside. */
function showChatAtSignIn({ chatId, loggedInChatId, scriptUrl, userDetailsUrl }: LiveChatParams): void {
  interface User {
    readonly email?: string;
    readonly first_name?: string;
    readonly last_name?: string;
    readonly telephone?: string;
  }

  /** What comes late belongs to somebody who may have gone. */
  let latest: Event;
  const showButton = (event: Event, id: string, user?: User): void => {
    if (event !== latest) {
      return;
    }
    const script = document.createElement('script');
    script.id = 'gx_q8i7fh0f';
    script.async = true;
    script.src = scriptUrl;
    script.onload = () => {
      const chat: LiveAgent | undefined = window.LiveAgent;
      if (chat && event === latest) {
        chat.clearAllUserDetails();
        chat.instance.isMobileBrowser = true;
        if (user) {
          chat.setUserDetails(user.email, user.first_name, user.last_name, user.telephone);
        }
        chat.createButton(id, script);
      }
    };
    Array.from(document.scripts).at(-1)?.after(script);
  };

  document.addEventListener('isLoggedIn', (event) => {
    latest = event;
    if (!(event as CustomEvent<boolean | undefined>).detail) {
      showButton(event, chatId);
      return;
    }
    fetch(userDetailsUrl, { credentials: 'include', headers: { 'content-type': 'application/json' } })
      .then((response) => (response.ok ? response.json() : Promise.reject(response)))
      .then((user: User) => showButton(event, loggedInChatId, user))
      .catch(() => undefined);
  });
}
