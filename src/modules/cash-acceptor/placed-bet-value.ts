import '@modules/core/api/terminal/terminal-host';

/** The host has always known it by this name. */
const KEY = 'palcedBetValue';

/** What has been staked of the notes that the host reports. The host keeps it, so it outlives the page. */
export function readPlacedBetValue(): number {
  return Number(window.TerminalLoad?.(KEY)) || 0;
}

export function writePlacedBetValue(value: number): void {
  if (typeof value !== 'number' || Number.isNaN(value)) {
    throw new Error('Value is not a number');
  }
  window.TerminalSave?.(KEY, String(value));
}
