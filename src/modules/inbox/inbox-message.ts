/** A message of the operator to the signed-in user. */
export interface InboxMessage {
  readonly id: number | string;
  readonly is_unread: boolean;
  /** Opens by itself after the sign-in. */
  readonly should_be_popped: boolean;
  readonly title: string;
  /** Stands on its card. */
  readonly heading: string;
  /** HTML. */
  readonly text: string;
  readonly image_url?: string | null;
  readonly created_date: string;
  readonly url?: string | null;
}

export interface InboxMessagesPage {
  readonly count: number;
  readonly next?: string | null;
  readonly previous?: string | null;
  readonly results: readonly InboxMessage[];
  readonly unread_count: number;
}

export interface InboxPaginationData {
  readonly messagesCount: number;
  readonly messagesPerPage: number;
  readonly maxPage: number;
  readonly nextPage: number | null;
  readonly previousPage: number | null;
}
