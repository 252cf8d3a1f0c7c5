import { Observable } from 'rxjs';
import { KeptResponses } from './kept-responses';

/** How many milliseconds an answer waits for a screen that is still being built. */
const WAITING_TIME = 10_000;

/** Requests that leave before the screen exists which needs them. Each answer serves once: the next one is fresh. */
export class EarlyRequests<Key, Answer> {
  private readonly answers = new KeptResponses<Key, Answer>({ window: WAITING_TIME, keepFailures: true });
  private readonly waiting = new Set<Key>();

  send(key: Key, request: Observable<Answer>): void {
    this.waiting.add(key);
    // Whoever needs the answer hears of a failure.
    this.answers.get(key, request).subscribe({ error: () => undefined });
  }

  get(key: Key, request: Observable<Answer>): Observable<Answer> {
    return this.waiting.delete(key) ? this.answers.get(key, request) : request;
  }
}
