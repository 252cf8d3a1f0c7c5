import { HttpErrorResponse } from '@angular/common/http';

/** For a refusal that gives no reason. */
export const NOT_DONE = 'Não foi possível concluir. Tente novamente.';

/** What the operator's servers say when they refuse a request. */
export interface Refusal {
  readonly error_message?: string;
  readonly detail?: string;
  readonly title?: string;
  readonly error?: string;
  /** Field → what is wrong with it. */
  readonly errors?: Readonly<Record<string, readonly string[]>>;
}

const TEXTS = ['error_message', 'detail', 'title', 'error'] as const;

/** Whether the server doesn't know the one who asks. */
export function isUnknownToServer(error: unknown): boolean {
  return error instanceof HttpErrorResponse && [401, 403].includes(error.status);
}

/** The body of a refused request, also of one that asked for text. Whatever has not its right type is left out. */
export function readRefusal(error: unknown): Refusal {
  const body = error instanceof HttpErrorResponse ? readRecord(error.error) : {};
  const texts = TEXTS.flatMap((key) => (typeof body[key] === 'string' ? [[key, body[key]]] : []));
  const errors = readFieldErrors(body['errors']);
  return { ...Object.fromEntries(texts), ...(errors && { errors }) };
}

function readRecord(body: unknown): Record<string, unknown> {
  if (typeof body === 'string') {
    try {
      return readRecord(JSON.parse(body));
    } catch {
      return {};
    }
  }
  return typeof body === 'object' && body !== null && !Array.isArray(body) ? (body as Record<string, unknown>) : {};
}

function readFieldErrors(errors: unknown): Refusal['errors'] {
  if (typeof errors !== 'object' || errors === null || Array.isArray(errors)) {
    return undefined;
  }
  return Object.fromEntries(
    Object.entries(errors).flatMap(([field, texts]) => {
      const list = [texts].flat().filter((text): text is string => typeof text === 'string' && text !== '');
      return list.length > 0 ? [[field, list]] : [];
    }),
  );
}
