import { FastifyReply, FastifyRequest } from 'fastify';
import { setTimeout as pause } from 'node:timers/promises';
import { Subject, firstValueFrom } from 'rxjs';
import { sendJson } from './json';

/** What the next requests to an address meet in place of the usual answer, or before it. */
export interface PlannedAnswer {
  /** How the addresses begin, path and query. */
  readonly address: string;
  readonly status?: number;
  /** Milliseconds before the answer, which is the usual one unless a status or a body is given. */
  readonly delay?: number;
  /** The answer waits for `release`. */
  readonly hang?: boolean;
  /** A text goes out as it is, anything else as JSON. */
  readonly body?: unknown;
  /** How many requests meet it; 1 when missing. */
  readonly times?: number;
}

/** The faults that a test has ordered; of several for one address the oldest comes first. */
export class PlannedAnswers {
  private waiting: { readonly answer: PlannedAnswer; left: number }[] = [];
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

  async apply(request: FastifyRequest, reply: FastifyReply): Promise<void> {
    const answer = this.take(request.url);
    if (answer?.hang) {
      // The caller's end of a websocket ends nothing by itself while nobody has accepted it.
      const { socket } = request.raw;
      socket.resume().once('end', () => socket.destroy());
      await firstValueFrom(this.released$);
    }
    if (answer?.delay) {
      await pause(answer.delay);
    }
    if (answer?.status !== undefined || answer?.body !== undefined) {
      reply.code(answer.status ?? 200);
      const { body } = answer;
      await (typeof body === 'string' || body === undefined ? reply.send(body) : sendJson(reply, body));
    }
  }

  private take(address: string): PlannedAnswer | undefined {
    const entry = this.waiting.find(({ answer }) => address.startsWith(answer.address));
    if (entry && --entry.left <= 0) {
      this.waiting.splice(this.waiting.indexOf(entry), 1);
    }
    return entry?.answer;
  }
}
