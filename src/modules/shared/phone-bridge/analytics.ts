export interface AnalyticsPlugin {
  setEnabled(isEnabled: boolean): void;
  logEvent(name: string, parameters: Readonly<Record<string, unknown>>): void;
  /** Names the page that the user sees. */
  setScreen(name: string): void;
}
