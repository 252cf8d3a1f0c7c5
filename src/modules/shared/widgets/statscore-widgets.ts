/** What the provider's script puts on the window. */
export interface StatscoreWidgets {
  onLoad(callback: (error?: unknown) => void): void;
  readonly WidgetGroup: new (
    element: HTMLElement,
    configurationId: string,
    input: StatscoreInput,
    options: StatscoreOptions,
  ) => StatscoreWidgetGroup;
}

export interface StatscoreInput {
  readonly eventId: number | string;
  readonly language: string;
}

export interface StatscoreOptions {
  readonly loader: { readonly enabled: boolean };
  readonly mobileAppToken?: string;
}

export interface StatscoreWidgetGroup {
  on(event: 'mount' | 'error', handler: () => void): void;
  off(event: 'mount' | 'error', handler: () => void): void;
  destroy(): void;
}

declare global {
  interface Window {
    STATSCOREWidgets?: StatscoreWidgets;
  }
}

/** The window event that tells that the widget of a page's tracker stands. */
export function statscoreReadyEvent(trackerId: number | string): string {
  return `widgetStatscore.${trackerId}.ready`;
}

/** The window event that tells that the widget of a page's tracker has failed. */
export function statscoreErrorEvent(trackerId: number | string): string {
  return `widgetStatscore.${trackerId}.error`;
}
