import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, Subject, throwError } from 'rxjs';

/** A message bus: one for the whole app, and one more for each class that extends it. */
@Injectable({ providedIn: 'root' })
export class MessageBaseService<Message = unknown> {
  readonly subject = new Subject<Message>();

  /** Reaches those who listen now. */
  sendMessage(message: Message): void {
    this.subject.next(message);
  }

  getMessage(): Observable<Message> {
    return this.subject.asObservable();
  }

  /** Fails with what the server said, or with the message of the error that kept the request from it. */
  handleError({ error }: HttpErrorResponse): Observable<never> {
    return throwError(() => (error instanceof Error || error instanceof ErrorEvent ? error.message : error));
  }
}
