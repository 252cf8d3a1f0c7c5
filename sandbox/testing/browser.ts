/** Of a request to a service that wants JSON. */
export const API_HEADERS = {
  device: 'mobile',
  'accept-language': 'pt',
  'content-language': 'pt',
  'content-type': 'application/json',
};

/** A browser against a sandbox: it keeps its cookies, and sends its anti-forgery token and what every request of the app has. */
export class Browser {
  readonly cookies = new Map<string, string>();

  constructor(
    private readonly address: string,
    private readonly headers: Readonly<Record<string, string>> = {
      device: 'mobile',
      'accept-language': 'pl-PL,pt',
      'content-language': 'pt',
      'x-translation-lang': 'pt',
    },
  ) {}

  get csrfToken(): string {
    return this.cookies.get('csrftoken') ?? '';
  }

  async ask(path: string, init: RequestInit = {}): Promise<Response> {
    const response = await fetch(new URL(path, this.address), {
      ...init,
      headers: {
        ...this.headers,
        cookie: [...this.cookies].map(([name, value]) => `${name}=${value}`).join('; '),
        'x-csrftoken': this.csrfToken,
        ...(init.headers as Record<string, string>),
      },
    });
    for (const line of response.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(line) ?? [];
      this.cookies.set(name, value);
    }
    return response;
  }

  async json<T = Readonly<Record<string, unknown>>>(path: string, init?: RequestInit): Promise<T> {
    return (await (await this.ask(path, init)).json()) as T;
  }

  /** A form to the operator. */
  post(path: string, fields: Record<string, string> = {}): Promise<Response> {
    return this.ask(path, { method: 'POST', body: new URLSearchParams(fields) });
  }

  /** A test control below "/sandbox/". */
  control(method: string, path: string, body: unknown = {}): Promise<Response> {
    return this.ask(`/sandbox/${path}`, {
      method,
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(body),
    });
  }
}
