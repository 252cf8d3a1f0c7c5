import { FastifyReply, FastifyRequest } from 'fastify';
import { Readable } from 'node:stream';
import { setTimeout as pause } from 'node:timers/promises';
import { Subject, firstValueFrom } from 'rxjs';

/** What the next requests to an address meet in place of the usual answer, or before it. */
export interface PlannedAnswer {
  /** How the addresses begin, path and query. */
  readonly address: string;
  /** Only requests to the very address meet it. */
  readonly exact?: boolean;
  /** "POST" or the like; any when missing. */
  readonly method?: string;
  /**
   * "first": the operator does what it is asked, and everything else here concerns its answer alone. "never": it doesn't
   * do it. When missing, it does it last, unless a status or a body stands in place of its answer.
   */
  readonly carriedOut?: 'first' | 'never';
  readonly status?: number;
  /** Milliseconds before the answer, which is the usual one unless a status or a body is given. */
  readonly delay?: number;
  /** The answer waits for `release`. */
  readonly hang?: boolean;
  /** The connection breaks after so many milliseconds, in place of the answer. */
  readonly cut?: number;
  /** A text goes out as it is, anything else as JSON. */
  readonly body?: unknown;
  /** How many requests meet it; 1 when missing. */
  readonly times?: number;
}

/** The faults that a test has ordered; of several for one address the oldest comes first. */
export class PlannedAnswers {
  private waiting: { readonly answer: PlannedAnswer; left: number }[] = [];
  /** For requests that are being carried out. */
  private readonly due = new WeakMap<FastifyRequest, PlannedAnswer>();
  private readonly released$ = new Subject<void>();

  add(answer: PlannedAnswer): void {
    this.waiting.push({ answer, left: answer.times ?? 1 });
  }

  clear(): void {
    this.waiting = [];
    this.released$.next();
  }

  /** Lets everything come that hangs, and whatever is ordered to hang but not asked for yet. */
  release(): void {
    this.waiting = this.waiting.map(({ answer, left }) => ({ answer: { ...answer, hang: false }, left }));
    this.released$.next();
  }

  /** Before a request is carried out. */
  async apply(request: FastifyRequest, reply: FastifyReply): Promise<void> {
    const answer = this.take(request);
    if (answer?.carriedOut === 'first') {
      this.due.set(request, answer);
    } else if (answer) {
      await this.wait(answer, request);
      if (answer.carriedOut === 'never' || isReplaced(answer)) {
        await reply.send(replacement(answer, request, reply));
      }
    }
  }

  /** Before the answer to a request goes out; gives what goes out. */
  async applyToAnswer(request: FastifyRequest, reply: FastifyReply, payload: unknown): Promise<unknown> {
    const answer = this.due.get(request);
    if (!answer) {
      return payload;
    }
    await this.wait(answer, request);
    if (!isReplaced(answer)) {
      return payload;
    }
    reply.removeHeader('content-length');
    return replacement(answer, request, reply) ?? null;
  }

  private async wait({ hang, delay }: PlannedAnswer, { raw: { socket } }: FastifyRequest): Promise<void> {
    if (hang) {
      // The caller's end of a websocket ends nothing by itself while nobody has accepted it.
      socket.resume().once('end', () => socket.destroy());
      await firstValueFrom(this.released$);
    }
    if (delay) {
      await pause(delay);
    }
  }

  private take({ method, url }: FastifyRequest): PlannedAnswer | undefined {
    const entry = this.waiting.find(
      ({ answer: { address, exact, method: wanted = method } }) =>
        (exact ? url === address : url.startsWith(address)) && wanted === method,
    );
    if (entry && --entry.left <= 0) {
      this.waiting.splice(this.waiting.indexOf(entry), 1);
    }
    return entry?.answer;
  }
}

function isReplaced({ status, body, cut }: PlannedAnswer): boolean {
  return status !== undefined || body !== undefined || cut !== undefined;
}

function replacement(answer: PlannedAnswer, request: FastifyRequest, reply: FastifyReply): unknown {
  const { status, body, cut = 0 } = answer;
  if (answer.cut !== undefined || !isReplaced(answer)) {
    // Texts would be compressed first, and stay here until the end.
    reply.type('image/png');
    return Readable.from(breakConnection(request, cut));
  }
  reply.code(status ?? 200);
  if (typeof body === 'string' || body === undefined) {
    return body;
  }
  reply.type('application/json; charset=utf-8');
  return JSON.stringify(body);
}

/** Browsers send a request again by themselves when the connection breaks before the answer has begun: so it begins. */
async function* breakConnection({ raw }: FastifyRequest, delay: number): AsyncGenerator<string> {
  await pause(delay);
  yield ' ';
  await pause(20);
  raw.socket.destroy();
}
