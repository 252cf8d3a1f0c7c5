type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** The operator's test controls; addresses are below "/sandbox/". */
export class Controls {
  constructor(private readonly address: string) {}

  /** What the control answers, as the journey expects it. */
  get<T>(path: string): Promise<T> {
    return this.ask<T>('GET', path);
  }

  post<T = unknown>(path: string, body: object = {}): Promise<T> {
    return this.ask<T>('POST', path, body);
  }

  put<T = unknown>(path: string, body: object): Promise<T> {
    return this.ask<T>('PUT', path, body);
  }

  patch<T = unknown>(path: string, body: object): Promise<T> {
    return this.ask<T>('PATCH', path, body);
  }

  delete<T = unknown>(path: string): Promise<T> {
    return this.ask<T>('DELETE', path);
  }

  /** How many requests have come to the addresses that begin so; of one method when it is named. */
  async countRequests(address: string, method?: string): Promise<number> {
    const query = method ? `address=${address}&method=${method}` : `address=${address}`;
    return (await this.get<{ count: number }>(`requests?${query}`)).count;
  }

  private async ask<T>(method: Method, path: string, body?: object): Promise<T> {
    const response = await fetch(`${this.address}/sandbox/${path}`, {
      method,
      // All matches are 6 MB, and to press them together takes longer than to read them.
      headers: { 'accept-encoding': 'identity', ...(body && { 'content-type': 'application/json' }) },
      body: body && JSON.stringify(body),
    });
    const text = await response.text();
    if (!response.ok) {
      throw new Error(`The sandbox refused ${method} ${path}: ${response.status} ${text}`);
    }
    return (text ? JSON.parse(text) : undefined) as T;
  }
}
