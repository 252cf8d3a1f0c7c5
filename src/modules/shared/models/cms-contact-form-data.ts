/**
 * Holds the four texts of a support message, each empty unless given, and copies them into a plain
 * object without the class's methods.
 */
export interface CmsContactFormPayload {
  readonly title: string;
  readonly name: string;
  readonly email: string;
  readonly message: string;
}

/** What a visitor writes to the support. */
export class CmsContactFormData {
  constructor(
    readonly title = '',
    readonly name = '',
    readonly email = '',
    readonly message = '',
  ) {}

  toPayload(): CmsContactFormPayload {
    const { title, name, email, message } = this;
    return { title, name, email, message };
  }
}
