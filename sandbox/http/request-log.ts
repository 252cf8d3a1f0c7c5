import { FastifyRequest } from 'fastify';

/** One request as it came. */
export interface LoggedRequest {
  readonly method: string;
  /** Path and query. */
  readonly address: string;
  readonly headers: FastifyRequest['headers'];
  readonly body: unknown;
}

const longestLog = 10_000;

/** What browsers have asked the operator, so that a test can read it. */
export class RequestLog {
  private entries: LoggedRequest[] = [];

  add({ method, url, headers, body }: FastifyRequest): void {
    this.entries.push({ method, address: url, headers, body });
    if (this.entries.length > longestLog) {
      this.entries = this.entries.slice(-longestLog / 2);
    }
  }

  /** The requests whose address begins so, oldest first; of one method when it is named. */
  find(address: string, method?: string): readonly LoggedRequest[] {
    return this.entries.filter(
      (entry) => entry.address.startsWith(address) && (method ?? entry.method) === entry.method,
    );
  }

  clear(): void {
    this.entries = [];
  }
}
