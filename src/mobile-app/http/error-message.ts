const MESSAGE_FIELDS = ['error', 'error_message', 'detail', 'errorMsg', 'message'];

/** What a server says about its refusal in plain words; nothing for an error page or an unknown record. */
export function errorMessage(body: unknown): string | undefined {
  if (typeof body === 'string') {
    return isHtml(body) || isJson(body) ? undefined : body;
  }
  if (typeof body !== 'object' || body === null) {
    return undefined;
  }
  const record = body as Record<string, unknown>;
  return MESSAGE_FIELDS.map((field) => record[field]).find((value) => typeof value === 'string');
}

/** The parser runs no script and loads no picture. */
function isHtml(text: string): boolean {
  return new DOMParser().parseFromString(text, 'text/html').querySelector('head > *, body > *') !== null;
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}
