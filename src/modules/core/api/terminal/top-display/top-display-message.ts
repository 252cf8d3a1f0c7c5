/** What travels between the two screens. An answer bears the id of what it answers. */
export class TopDisplayMessage {
  constructor(
    readonly data: string,
    readonly uuid: string = crypto.randomUUID(),
  ) {}

  /** Throws when the text is none of `serialize`. */
  static deserialize(text: string): TopDisplayMessage {
    const { uuid, data } = JSON.parse(text) as Partial<TopDisplayMessage>;
    if (typeof uuid !== 'string' || typeof data !== 'string') {
      throw new Error('This is no message of the other screen.');
    }
    return new TopDisplayMessage(data, uuid);
  }

  serialize(): string {
    return JSON.stringify({ uuid: this.uuid, data: this.data });
  }
}

/** An action of the other screen, as this one sees it. */
export interface TopDisplayRequest {
  /** The JSON text of the action. */
  readonly data: string;
  /** Tells the other screen that it has been carried out. */
  readonly response: (text: string) => void;
}
