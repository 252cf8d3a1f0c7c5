/** What a ready-made dialog says, and what follows when the user agrees. */
export interface CommonModalData {
  readonly message?: string;
  /** In place of `message`: the label of a text that the dialog itself has. */
  readonly translatedMessage?: string;
  readonly callback?: () => void;
  /** What `callback` is called on. */
  readonly context?: object;
}
