/** What the script of the live chat leaves on the window. */
export interface LiveAgent {
  readonly instance: { isMobileBrowser: boolean };
  clearAllUserDetails(): void;
  setUserDetails(email?: string, firstName?: string, lastName?: string, telephone?: string): void;
  createButton(chatId: string, anchor: HTMLElement): void;
}

declare global {
  interface Window {
    LiveAgent?: LiveAgent;
  }
}
