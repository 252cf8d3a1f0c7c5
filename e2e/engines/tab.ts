/** A page on a phone, in whatever engine. */
export interface Tab {
  open(address: string): Promise<unknown>;
  /** The value of an expression in the page; a promise is waited for. */
  ask<T>(expression: string): Promise<T>;
  /** Puts a finger on the page, so many pixels from its upper left corner. */
  touch(x: number, y: number): Promise<unknown>;
  close(): Promise<unknown>;
}

export const SIZE = { width: 390, height: 844 } as const;

/** A touch in the words of WebDriver. */
export const touchAt = (x: number, y: number): object => ({
  actions: [
    {
      type: 'pointer',
      id: 'finger',
      parameters: { pointerType: 'touch' },
      actions: [
        { type: 'pointerMove', x: Math.round(x), y: Math.round(y) },
        { type: 'pointerDown', button: 0 },
        { type: 'pause', duration: 50 },
        { type: 'pointerUp', button: 0 },
      ],
    },
  ],
});
