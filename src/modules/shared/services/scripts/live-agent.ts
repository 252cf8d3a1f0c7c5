/** What the script of the live chat leaves on the window. */
export interface LiveAgent {
  readonly instance: LiveAgentInstance;
  clearAllUserDetails(): void;
  setUserDetails(email?: string, firstName?: string, lastName?: string, telephone?: string): void;
  addContactField(name: string, value: string): void;
  /** Draws the provider's button in place of the element. */
  createButton(chatId: string, anchor: HTMLElement): LiveAgentButton;
}

export interface LiveAgentInstance {
  isMobileBrowser: boolean;
  readonly openedWidget?: unknown;
  elements: unknown[];
  hasOpenedWidget(): boolean;
  closeOpenedWidget(): void;
  getAllWidget(buttonId: string): readonly LiveAgentWidget[];
  removeWidget(buttonId: string): void;
  getUserDetails(): unknown;
}

/** The window that a button opens: a form first, then the chat. Each has an element in the page. */
export interface LiveAgentWidget {
  readonly form?: { readonly id?: string };
  readonly chat?: { readonly id?: string };
}

export interface LiveAgentButton {
  readonly elementId: string;
  getId(): string;
  onClick(): void;
}

declare global {
  interface Window {
    LiveAgent?: LiveAgent;
    /** For scripts outside the app. */
    chatButton?: LiveAgentButton;
  }
}
