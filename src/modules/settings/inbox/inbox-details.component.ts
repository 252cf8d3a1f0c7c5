/*
 * Shows the message whose id stands in the route and lets the user delete it. Each new id leads to
 * a request, and its answer also tells the inbox service that lists of messages are out of date.
 * Deleting takes two steps: a dialog asks first, and the request goes out when the user confirms.
 * Success leads back to the inbox, failure opens the result dialog.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { ActivatedRoute, Router, RouterLink } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { InboxService } from '@modules/inbox/inbox.service';
import { FormSending } from '@modules/shared/forms/form-sending';
import { NOT_DONE } from '@modules/shared/forms/read-refusal';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { distinctUntilChanged, map, skip, takeUntil, tap } from 'rxjs';

/** One message. The server takes it for read once it has been asked for. */
@Component({
  selector: 'inbox-details',
  imports: [HtmlPipe, LoadStateComponent, ModalComponent, ResultModalComponent, RouterLink],
  providers: [Loader],
  templateUrl: './inbox-details.component.html',
  styleUrl: './inbox-details.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxDetailsComponent {
  private readonly inbox = inject(InboxService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Both dialogs are required view children: reading them before the view has been created throws,
   * so they are read in handlers and not in the constructor.
   */
  private readonly question = viewChild.required(ModalComponent);
  private readonly result = viewChild.required(ResultModalComponent);

  protected readonly INBOX_ROUTE_PATH = '/br/configurações/caixa de entrada';
  protected readonly sending = new FormSending();
  /**
   * A change of the route that leaves the id as it was neither loads the message again nor counts
   * as opening another one in confirmDelete.
   */
  private readonly id$ = inject(ActivatedRoute).params.pipe(
    map((params) => String(params['id'])),
    distinctUntilChanged(),
  );
  /**
   * The list is told in tap, thus after the answer: told any earlier, it could load the message
   * still marked as unread.
   */
  protected readonly message = toSignal(
    inject(Loader).followContent(
      (id: string) => this.inbox.getMessage(id).pipe(tap(() => this.inbox.setShouldReloadMessages())),
      this.id$,
    ),
  );

  /**
   * Sends nothing; confirmDelete does.
   */
  protected delete(): void {
    this.question().show();
  }

  protected closeQuestion(): void {
    void this.question().close();
  }

  protected confirmDelete(id: number | string): void {
    this.closeQuestion();
    // The form is empty because there are no fields to check or fill in. The route replays its
    // current id to a new subscriber, so skip(1) drops that one: with message 7 open, 7 is skipped
    // and a later 8 ends the wait, without navigation or error dialog.
    this.sending
      .send(new FormGroup({}), () => this.inbox.deleteMessage(id))
      .pipe(
        // Who has opened another message meanwhile stays there.
        takeUntil(this.id$.pipe(skip(1))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // The back button would lead to what is no more.
        next: () =>
          void this.router.navigate([this.INBOX_ROUTE_PATH], { queryParamsHandling: 'preserve', replaceUrl: true }),
        error: () => this.result().error(NOT_DONE),
      });
  }
}
