/*
 * Shows the message whose id is in the route and lets the user delete it after a confirming
 * question. The id drives the loading, so moving to another message reuses the dialog. A confirmed
 * deletion runs through the inbox service, and on success the dialog either closes or gives way to
 * the list, depending on a route parameter.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { FormSending } from '@modules/shared/forms/form-sending';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { whenUserGoes } from '@modules/shared/user/when-user-goes';
import { distinctUntilChanged, map, skip, takeUntil } from 'rxjs';
import { InboxService } from './inbox.service';

const LIST = '/br/configurações/caixa de entrada';

/** One message in a dialog. It may have opened by itself, and then leaves the page behind it as it is. */
@BodyClass(['inbox-modal-open'], ['tessaro'])
@Component({
  selector: 'inbox-modal',
  imports: [HtmlPipe, LoadStateComponent, ModalComponent],
  providers: [Loader],
  templateUrl: './inbox-modal.component.html',
  styleUrl: './inbox-modal.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InboxModalComponent {
  private readonly inbox = inject(InboxService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly inboxModal = viewChild.required(ModalComponent);

  /**
   * The parameters also emit when another one of them changes. Without distinctUntilChanged the
   * same message would load again.
   */
  private readonly id$ = this.route.params.pipe(
    map((params) => String(params['messageId'])),
    distinctUntilChanged(),
  );
  protected readonly message = toSignal(
    inject(Loader).followContent((id: string) => this.inbox.getMessage(id), this.id$),
  );
  /**
   * Derived on its own so that a reload of the same message, a new object with an equal id, leaves
   * an open question open. Only another id sets it back to false.
   */
  private readonly messageId = computed(() => this.message()?.id);
  /** The question is about one message. */
  protected readonly showConfirmDelete = linkedSignal({ source: this.messageId, computation: () => false });
  protected readonly sending = new FormSending();
  protected readonly hasFailed = signal(false);

  constructor() {
    // The dialog is looked up when the user goes, not now: a required view query can't be read
    // before the view exists.
    whenUserGoes(() => void this.inboxModal().close());
  }

  /**
   * An earlier failure is cleared first, so the question starts without an old error.
   */
  protected deleteMessage(): void {
    this.hasFailed.set(false);
    this.showConfirmDelete.set(true);
  }

  protected cancelDelete(): void {
    this.showConfirmDelete.set(false);
  }

  protected confirmDelete(id: number | string): void {
    // There are no fields to fill in, hence the empty group. Ending this stream doesn't cancel the
    // deletion, which the service keeps running; it just stops this dialog from reacting to the
    // result. skip(1) passes over the current id, which arrives at once on subscribing and would
    // otherwise end the stream immediately.
    this.sending
      .send(new FormGroup({}), () => this.inbox.deleteMessage(id))
      .pipe(
        // Who has opened another message meanwhile stays there.
        takeUntil(this.id$.pipe(skip(1))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({ next: () => this.leave(), error: () => this.hasFailed.set(true) });
  }

  protected goBackToMessagesList(): void {
    // A whole address: one built from segments would keep this dialog above the list. The back button doesn't open it again.
    void this.router.navigateByUrl(LIST, { replaceUrl: true });
  }

  private leave(): void {
    // Route parameters are strings, so the comparison is with 'true' and not with a boolean.
    if (this.route.snapshot.params['isPopedMessage'] === 'true') {
      void this.inboxModal().close();
    } else {
      this.goBackToMessagesList();
    }
  }
}
