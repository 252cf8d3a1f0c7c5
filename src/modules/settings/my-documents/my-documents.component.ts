/*
 * Shows the kinds of documents that the server asks for and takes a file for each. One stream,
 * load$, fetches the list, and the sections are computed from that list, the files chosen here and
 * the state of the uploads. The uploads live in a service that outlasts the page, so one begun on
 * an earlier visit still shows as pending. When an upload ends, the service reports it through
 * ended$ and the page loads the list again.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserDocuments } from '@modules/user-manager/models/user-documents';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { catchError, EMPTY, finalize, Subject, switchMap } from 'rxjs';
import { DocumentsEverificationComponent } from '../identity-check/documents-everification.component';
import { documentSections, IDENTITY_NOT_NEEDED } from './document-sections';
import { documentStatuses } from './document-status';
import { DocumentType } from './document-type';
import { ByType, DocumentUploads } from './document-uploads';
import { MyDocumentsHistoryMobileComponent } from './history/my-documents-history-mobile.component';

/** Which documents are asked for, and how each stands. Takes one file at a time for each kind. */
@Component({
  selector: 'my-documents',
  imports: [
    DocumentsEverificationComponent,
    LoadStateComponent,
    ModalComponent,
    MyDocumentsHistoryMobileComponent,
    ZvkIconComponent,
  ],
  templateUrl: './my-documents.component.html',
  styleUrl: './my-documents.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsComponent {
  private readonly authorization = inject(AuthorizationService);
  private readonly navigation = inject(NavigationService);
  private readonly helper = inject(EnvironmentHelper);
  private readonly uploads = inject(DocumentUploads);
  /**
   * Can be read once the view exists, so the constructor touches it just inside a callback.
   */
  private readonly successModal = viewChild.required<ModalComponent>('successModal');
  private readonly load$ = new Subject<void>();

  protected readonly isMobileApp = inject(MobileGuardService).isMobileApp;
  protected readonly identityNotNeeded = IDENTITY_NOT_NEEDED;
  protected readonly whenNeeded =
    'Assim que for necessário verificar sua identidade, endereço ou método de pagamento, iremos notificá-lo e ativar a funcionalidade de envio nesta aba.';

  /**
   * Undefined until the first answer, and until then no section is shown. A later failure keeps
   * the old list.
   */
  protected readonly documents = signal<UserDocuments | undefined>(undefined);
  protected readonly isLoading = signal(false);
  protected readonly hasFailed = signal(false);
  /** What the user has chosen and not yet handed in. */
  protected readonly files = signal<ByType<File>>({});

  /**
   * The order and the texts come from documentSections. Uploads that never started have no entry,
   * hence the fallback to false for isPending.
   */
  protected readonly sections = computed(() =>
    documentSections
      .filter(({ type }) => this.isShown(type))
      .map((section) => ({
        ...section,
        ...this.describe(section.type),
        file: this.files()[section.type],
        error: this.uploads.errors()[section.type],
        isPending: this.uploads.isPending()[section.type] ?? false,
      })),
  );
  /**
   * Undefined when the server doesn't ask for the check by camera.
   */
  protected readonly verification = computed(() =>
    this.isShown(DocumentType.trubio) ? this.describe(DocumentType.trubio) : undefined,
  );

  constructor() {
    this.load$
      .pipe(
        switchMap(() => {
          // A new request drops the one before, whose finalize sets the flag to false. That
          // happens before this line runs, so the flag ends up true for the new request.
          this.isLoading.set(true);
          this.hasFailed.set(false);
          // The error is caught inside the inner stream. Caught further out, it would end load$
          // itself, and no later load would work.
          return this.authorization.getDocuments().pipe(
            catchError(() => {
              this.hasFailed.set(true);
              return EMPTY;
            }),
            finalize(() => this.isLoading.set(false)),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe((documents) => this.documents.set(documents));
    // Has to follow the subscription above: a Subject doesn't replay, and the first request would
    // be lost.
    this.getDocuments();
    this.uploads.ended$.pipe(takeUntilDestroyed()).subscribe((isKnown) => {
      // True means that the operator has the document, so the choice is cleared. A plain refusal
      // doesn't come through here: it appears as the section's error, and the file stays chosen.
      if (isKnown) {
        this.getDocuments();
        this.successModal().show();
      } else {
        // The list tells, and the file stays for another try.
        this.load$.next();
      }
    });
    // The way to this page has ended by then.
    afterNextRender(() => void this.navigation.navigateToClosedModal());
    // What was handed in may have changed what the user may do.
    inject(DestroyRef).onDestroy(() => {
      // The service outlives the page, so old errors would greet the user on the next visit.
      // Pending uploads are left alone and go on.
      this.uploads.forgetErrors();
      this.authorization.refreshSession();
    });
  }

  /** Forgets every chosen file. */
  protected getDocuments(): void {
    this.files.set({});
    this.load$.next();
  }

  protected onFileChange(type: DocumentType, input: HTMLInputElement): void {
    // Has to be read before the input is emptied below, since that empties its list of files, too.
    // The File object itself stays usable.
    const file = input.files?.[0];
    this.files.update((files) => ({ ...files, [type]: file }));
    // Else the browser stays silent when the same file is chosen again.
    input.value = '';
  }

  protected onCancel(type: DocumentType): void {
    this.files.update((files) => ({ ...files, [type]: undefined }));
  }

  protected onSubmit(type: DocumentType, file: File): void {
    // The file stays in files while it is under way, so it is still there for another try if the
    // upload fails.
    this.uploads.send(type, file);
  }

  /** The phone's page on the operator's site, in the phone's browser. */
  protected onConfirmTrubioRedirection(question: ModalComponent): void {
    question.close();
    // The locale is joined on without a slash between them, so the base address has to end in one.
    const site = this.helper.environment.baseUrl.mobile;
    navigateToExternalUrl(`${site}${this.helper.config.locale}/configurações/meus-documentos-celular`);
  }

  private isShown(type: DocumentType): boolean {
    // Shows a kind just when the server says false for it. With { i: false, p: true } identity is
    // shown and address hidden; a kind that is missing, or a list not yet loaded, hides it as
    // well.
    return this.documents()?.hide_not_required?.[type] === false;
  }

  private describe(type: DocumentType) {
    // The defaults cover both a list that hasn't come yet and an answer without one of these
    // parts.
    const { status = {}, documents = {} } = this.documents() ?? {};
    const rawStatus = status[type] ?? '';
    // The state "verify" is shown like "required", as "a enviar" in red, while rawStatus keeps the
    // server's own word for the template to tell them apart. For a state unknown to
    // documentStatuses, status is undefined.
    return {
      type,
      rawStatus,
      status: documentStatuses[rawStatus === 'verify' ? 'required' : rawStatus],
      isApproved: rawStatus === 'approved',
      history: documents[type] ?? [],
    };
  }
}
