/** Ends a request with an answer that tells what is wrong. */
export class Refusal extends Error {
  constructor(
    readonly answer: object,
    readonly statusCode: number,
  ) {
    super(JSON.stringify(answer));
  }
}

/** Refuses a request. A text is what the app shows its user; anything else goes out as it is. */
export function refuse(answer: string | object, status = 400): never {
  throw new Refusal(typeof answer === 'string' ? { error_message: answer } : answer, status);
}

/** Refuses a form, with what is wrong with each field: `refuseFields({ code: ['O código está incorreto.'] })`. */
export function refuseFields(errors: Readonly<Record<string, string | readonly string[]>>, status = 400): never {
  refuse({ errors }, status);
}

/** A record that a request names; without it the answer is 404. */
export function known<T>(record: T | undefined): T {
  return record ?? refuse({ detail: 'There is no such record.' }, 404);
}
