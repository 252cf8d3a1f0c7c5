import { Injectable } from '@angular/core';
import { BehaviorSubject, defer, Observable, startWith, Subject } from 'rxjs';
import { SnackbarMessage } from './snackbar-message';

const MOST_EARLY = 3;

/** One notice as shown. */
export interface SnackQueueEntry {
  readonly content: string;
  /** Takes it away. */
  readonly timer: ReturnType<typeof setTimeout>;
}

/** Takes short notices from anywhere, and keeps those on screen, the newest first. */
@Injectable({ providedIn: 'root' })
export class SnackbarService {
  readonly messageQueue: SnackQueueEntry[] = [];
  /** What the bar shows, as of the last `update`. */
  readonly queueUpdate$ = new BehaviorSubject<readonly SnackQueueEntry[] | undefined>(undefined);

  private readonly messages$ = new Subject<SnackbarMessage>();
  /** What waits for the first bar, whose code comes after the first page. A later bar shows only what comes then. */
  private early?: readonly SnackbarMessage[] = [];

  show(message: SnackbarMessage): void {
    this.early &&= [...this.early, message].slice(-MOST_EARLY);
    this.messages$.next(message);
  }

  getMessage(): Observable<SnackbarMessage> {
    return defer(() => {
      const early = this.early ?? [];
      this.early = undefined;
      return this.messages$.pipe(startWith(...early));
    });
  }

  insertIntoQueue(entry: SnackQueueEntry): void {
    this.messageQueue.unshift(entry);
  }

  removeFromQueue(entry: SnackQueueEntry): void {
    const index = this.messageQueue.indexOf(entry);
    if (index !== -1) {
      this.messageQueue.splice(index, 1);
    }
  }

  removeAllFromQueue(): void {
    this.messageQueue.length = 0;
  }

  spliceQueue(start: number, count: number): SnackQueueEntry[] {
    return this.messageQueue.splice(start, count);
  }

  getQueueSize(): number {
    return this.messageQueue.length;
  }

  update(): void {
    this.queueUpdate$.next([...this.messageQueue]);
  }
}
