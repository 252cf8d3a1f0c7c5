interface AccessRestrictionsView {
  readonly name?: string;
  /** Markup. */
  readonly content?: string;
}

/** The editors' file of notices that may stand in place of the app. */
export interface AccessRestrictionsContent {
  /** The name of the one in force. */
  readonly selectedView?: string;
  readonly views?: readonly AccessRestrictionsView[];
}
