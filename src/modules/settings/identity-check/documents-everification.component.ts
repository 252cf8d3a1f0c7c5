/*
 * Lets the user pick a kind of document, turns the camera step on for it and posts the photos that
 * come back. The provider's scripts begin to load in the constructor. A click on start goes on to
 * the camera only with a document chosen and the scripts ready, and loads them again if they are
 * not. Setting photographed opens the camera; sendData clears it and posts. Signals hold the state
 * throughout, and a successful post ends the offer to verify.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { SbSelectComponent } from '@modules/shared/sb-controls/sb-select.component';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { UserDocument } from '@modules/user-manager/models/user-documents';
import { finalize } from 'rxjs';
import { documentStatuses } from '../my-documents/document-status';
import { IdentityCameraComponent } from './identity-camera.component';
import { documentOptions, IdentityPhotos } from './identity-photos';
import { ScriptService } from './script.service';
import { isTrubioReady } from './trubio-sdk';

const [NO_DOCUMENT] = documentOptions;

/** Proves by camera who the user is: photos of a document and of the face go to the operator, who decides later. */
@Component({
  selector: 'trubio',
  imports: [IdentityCameraComponent, ModalComponent, ReactiveFormsModule, SbSelectComponent],
  templateUrl: './documents-everification.component.html',
  styleUrl: './documents-everification.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsEverificationComponent {
  /** Earlier checks. */
  readonly data = input<readonly UserDocument[]>();
  /** In the server's own word. */
  readonly status = input<string>();

  private readonly http = inject(HttpUserManagerService);
  private readonly checkAddress = userApiUrls().checkTrubio;
  private readonly scripts = inject(ScriptService);
  private readonly scriptAddresses = inject(EnvironmentHelper).environment.trubioScriptsUls;
  private readonly dates = inject(UtcDateIntoLocalTimezoneService);
  private readonly progress = viewChild.required(ModalComponent);

  protected readonly documentOptions = documentOptions;
  protected readonly documentType = new FormControl<string>(NO_DOCUMENT.label, { nonNullable: true });
  /**
   * A computed value can't follow a form control by itself, so the choice is mirrored in a signal.
   * valueChanges emits nothing at first, hence the initial value.
   */
  private readonly chosenType = toSignal(this.documentType.valueChanges, { initialValue: NO_DOCUMENT.label });
  protected readonly isSelectedDocument = computed(() => this.chosenType() !== NO_DOCUMENT.label);
  protected readonly isVerificationStarted = signal(false);

  protected readonly isLoading = signal(false);
  protected readonly hasFailedToLoad = signal(false);
  /** The document that the camera is on for. */
  protected readonly photographed = signal<string | undefined>(undefined);
  protected readonly isSending = signal(false);
  protected readonly isSuccess = signal(false);
  /**
   * Stays true after a refused post, so that the user can try again. A success turns it off at
   * once, without waiting for a new status from the server.
   */
  protected readonly allowVerification = computed(() => this.status() === 'required' && !this.isSuccess());

  /** An answer without a list says nothing new. */
  private readonly lastData = linkedSignal<readonly UserDocument[] | undefined, readonly UserDocument[]>({
    source: this.data,
    // A list [a] followed by undefined still gives [a], and undefined from the start gives []. An
    // empty list counts as an answer and replaces the former one.
    computation: (data, former) => data ?? former?.value ?? [],
  });
  protected readonly trubioData = computed(() =>
    this.lastData().map(({ created, ...entry }) => ({
      ...entry,
      style: documentStatuses[entry.status]?.style ?? '',
      date: this.dates.utcFullDateStringIntoLocale(created, 'yyyy-MM-dd HH:mm', 'PPPPpppp'),
    })),
  );

  constructor() {
    void this.loadTrubioScripts();
    const fullscreen = inject(FullscreenService);
    // The provider's widgets may have taken the whole screen.
    inject(DestroyRef).onDestroy(() => void fullscreen.toggleFullscreen(false).catch(() => undefined));
  }

  protected async startVerification(): Promise<void> {
    this.isVerificationStarted.set(true);
    // Checked from left to right: without a document nothing is loaded, and with the widgets ready
    // nothing is loaded again.
    if (this.isSelectedDocument() && (isTrubioReady() || (await this.loadTrubioScripts()))) {
      // Reads the control after any wait for the scripts, so the choice that stands by then is the
      // one that counts.
      this.photographed.set(this.documentType.value);
    }
  }

  protected sendData(photos: IdentityPhotos): void {
    this.photographed.set(undefined);
    this.isSending.set(true);
    this.progress().show();
    // Goes on when the page is left.
    this.http
      .post(this.checkAddress, photos, { headers: { 'Content-Type': 'application/json' } })
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        // Runs before finalize clears isSending, so there is no moment between the two in which
        // the photos seem neither on their way nor sent.
        next: () => this.isSuccess.set(true),
        error: (error: unknown) => console.error('trubio sent error', error),
      });
  }

  /**
   * Serves both the first load and each new try from startVerification. The result tells whether
   * the widgets can be used now.
   */
  private async loadTrubioScripts(): Promise<boolean> {
    const { vdd, vda, cv } = this.scriptAddresses;
    // A script without an address is dropped, so it is neither added nor waited for: with only vdd
    // and cv set, the names are trubioVdd and trubioCv.
    const addresses = Object.entries({ trubioVdd: vdd, trubioVda: vda, trubioCv: cv }).filter(([, address]) => address);
    addresses.forEach(([name, address]) => this.scripts.addScript(name, address));
    this.isLoading.set(true);
    await this.scripts.load(...addresses.map(([name]) => name));
    this.isLoading.set(false);
    // The presence of the widgets decides, not the outcome of load. A later try that succeeds
    // clears an earlier failure.
    this.hasFailedToLoad.set(!isTrubioReady());
    return isTrubioReady();
  }
}
