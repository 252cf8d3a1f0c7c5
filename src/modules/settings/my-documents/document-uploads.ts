import { inject, Injectable, signal } from '@angular/core';
import { describeFailure } from '@modules/core/api-repository/describe-failure';
import { isRefusal } from '@modules/core/api-repository/keep-trying';
import { NOT_DONE } from '@modules/shared/forms/read-refusal';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { finalize, shareReplay, Subject, takeUntil } from 'rxjs';
import { DocumentType } from './document-type';

const NO_ANSWER = 'Não sabemos se o documento chegou. Veja na lista antes de enviar de novo.';

export type ByType<Value> = Readonly<Partial<Record<DocumentType, Value>>>;

/** The documents that the user hands in. They go on when their page is left, and the next one knows of them. */
@Injectable({ providedIn: 'root' })
export class DocumentUploads {
  private readonly authorization = inject(AuthorizationService);
  private readonly userGone$ = new Subject<void>();
  private readonly pending = signal<ByType<boolean>>({});
  private readonly refusals = signal<ByType<string>>({});
  private readonly outcome$ = new Subject<boolean>();

  readonly isPending = this.pending.asReadonly();
  /** Why the last one isn't known to be there. */
  readonly errors = this.refusals.asReadonly();
  /** The operator has another document; false when the answer was lost, and nobody knows. */
  readonly ended$ = this.outcome$.asObservable();

  constructor() {
    whenUserGoes(() => {
      this.userGone$.next();
      this.forgetErrors();
    });
  }

  send(type: DocumentType, file: File): void {
    const form = new FormData();
    form.append('document_type', type);
    form.append('file-1', file, file.name);
    this.forgetErrors();
    this.setPending(type, true);
    this.authorization
      .uploadDocument(form)
      .pipe(
        // The operator gets it, also when its user has gone.
        shareReplay(1),
        takeUntil(this.userGone$),
        finalize(() => this.setPending(type, false)),
      )
      .subscribe({
        next: () => this.outcome$.next(true),
        error: (error: unknown) => {
          const text = describeFailure(error, NOT_DONE, NO_ANSWER);
          this.refusals.update((errors) => ({ ...errors, [type]: text }));
          if (!isRefusal(error)) {
            this.outcome$.next(false);
          }
        },
      });
  }

  forgetErrors(): void {
    this.refusals.set({});
  }

  private setPending(type: DocumentType, isPending: boolean): void {
    this.pending.update((pending) => ({ ...pending, [type]: isPending }));
  }
}
