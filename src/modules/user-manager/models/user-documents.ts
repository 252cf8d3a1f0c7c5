/** The documents by which the user proves who they are, each group under the code of its kind. */
export interface UserDocuments {
  readonly status?: Readonly<Record<string, string>>;
  readonly hide_not_required?: Readonly<Record<string, boolean>>;
  readonly documents?: Readonly<Record<string, readonly UserDocument[]>>;
  readonly user_country?: string;
}

/** A file that was handed in. */
export interface UserDocument {
  readonly name: string;
  readonly created: string;
  readonly status: string;
  /** The status in the server's words. */
  readonly status_display: string;
}
