/** Texts that the browser keeps. Where it has no storage or refuses it, as some web views do, they last as long as the page. */
class BrowserStorage {
  /** What the browser hasn't taken. */
  private readonly ofPage = new Map<string, string>();

  constructor(private readonly open: () => Storage) {}

  get(key: string): string | undefined {
    try {
      return this.ofPage.get(key) ?? this.open().getItem(key) ?? undefined;
    } catch {
      return undefined;
    }
  }

  set(key: string, text: string): void {
    try {
      this.open().setItem(key, text);
      this.ofPage.delete(key);
    } catch {
      this.ofPage.set(key, text);
    }
  }

  /** Whether the browser has taken the text, and will still have it when the page has gone. */
  outlastsPage(key: string): boolean {
    return !this.ofPage.has(key);
  }

  delete(key: string): void {
    this.ofPage.delete(key);
    try {
      this.open().removeItem(key);
    } catch {
      // Then it holds nothing.
    }
  }
}

export const keptOnDevice = new BrowserStorage(() => localStorage);
export const keptInSession = new BrowserStorage(() => sessionStorage);
