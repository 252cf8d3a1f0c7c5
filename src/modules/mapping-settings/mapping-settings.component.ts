/*
 * Holds three forms for a terminal: its own name and private key, the name and public key to
 * register with the operator, and the printer's address. They start with what the device, the host
 * functions on `window` or the emulation can tell. A generated key pair is split between the first
 * two forms, and a successful registration copies its name into the first, queues a confirmation
 * coupon and refreshes the session.
 */
import { ChangeDetectionStrategy, Component, effect, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FakeTerminalApiService } from '@modules/core/api/terminal/fake-terminal-api.service';
import { MappingSettingsService } from '@modules/core/api/terminal/mapping-settings.service';
import '@modules/core/api/terminal/terminal-host';
import { CouponService } from '@modules/coupon/coupon.service';
import { PrinterSettingsService } from '@modules/coupon/printers/printer-settings.service';
import { TerminalPrinterType } from '@modules/coupon/printers/terminal-printer-type.enum';
import { injectWholeWidth } from '@modules/main-site-container/inject-whole-width';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { CouponType } from '@modules/shared/enums/coupon-type.enum';
import { Device } from '@modules/shared/enums/device.enum';
import { FormFieldComponent } from '@modules/shared/forms/form-field.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { readRefusal } from '@modules/shared/forms/read-refusal';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { TerminalMappingService } from '@modules/user-manager/services/machines/terminal-mapping.service';
import { filter, map } from 'rxjs';
import { TerminalAuthStatusComponent } from './terminal-auth-status.component';
import { TerminalLoginStatusComponent } from './terminal-login-status.component';

/**
 * `nonNullable` keeps the value a string, also after a reset. The empty string, with which a field
 * may start, fails `required`.
 */
const text = (value = '') => new FormControl(value, { nonNullable: true, validators: Validators.required });

/** Registers a shop's machine or a cashier's phone with the operator, and chooses its printer. */
@Component({
  selector: 'mapping-settings',
  imports: [
    FormFieldComponent,
    ReactiveFormsModule,
    ResultModalComponent,
    TerminalAuthStatusComponent,
    TerminalLoginStatusComponent,
  ],
  templateUrl: './mapping-settings.component.html',
  styleUrl: './mapping-settings.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
@BodyClass(['temp-new-body-bg'])
export class MappingSettingsComponent {
  /**
   * Fields are set from top to bottom: the forms below call `findTerminalName` and
   * `findPublicKey`, which read the emulation, the device and the phone key, so these must stay
   * above them.
   */
  private readonly emulation = inject(FakeTerminalApiService);
  private readonly device = inject(DeviceTypeService);
  private readonly phoneKey = inject(EnvironmentHelper).environment.merchant.phonePublicKey;
  private readonly mapping = inject(TerminalMappingService);
  private readonly authorization = inject(AuthorizationService);
  private readonly coupons = inject(CouponService);
  private readonly printer = inject(PrinterSettingsService);
  private readonly snackbar = inject(SnackbarService);

  /**
   * Reading it before the view exists throws, so only the handlers do so.
   */
  private readonly feedbackModal = viewChild.required(ResultModalComponent);
  protected readonly TerminalPrinterType = TerminalPrinterType;
  /** Only an emulated terminal takes its name and key from here. */
  protected readonly disableInputs = inject(MappingSettingsService).disableInputs;
  protected readonly mapperSending = new FormSending();

  protected readonly merchantLoginFormGroup = new FormGroup({
    terminalName: text(this.findTerminalName()),
    privateKey: text(),
  });
  protected readonly terminalMapperFormGroup = new FormGroup({
    terminalName: text(this.findTerminalName()),
    publicKey: text(this.findPublicKey()),
  });
  protected readonly printerSettingsFormGroup = new FormGroup({
    printerIp: new FormControl(this.printer.printerIp, { nonNullable: true }),
  });

  /**
   * Asked once, at creation. Without the host function the whole chain ends in undefined, which
   * becomes false. The choice of printers needs this one as well as a network printer.
   */
  private readonly innerPrinterAvailable = !!window.TerminalPrinterInfo?.().graphics.connected;
  protected readonly selectedPrinter = toSignal(this.printer.selectedTerminalPrinterType$);
  /** There is something to choose from. */
  protected readonly isPrinterChoiceAvailable = toSignal(
    this.printer.isNetworkPrinterAvailable$.pipe(
      filter(Boolean),
      map(() => this.innerPrinterAvailable),
    ),
  );

  constructor() {
    // Needs the injection context that the constructor gives, since its cleanup is tied to this
    // component.
    injectWholeWidth();
    // The emulation may begin after the page.
    effect(() => {
      const { merchantLoginFormGroup: own, terminalMapperFormGroup: mapped } = this;
      if (this.disableInputs()) {
        // A disabled group is not `valid`, so `onSubmitTerminalAuth` then saves nothing.
        own.disable();
      } else {
        own.enable();
        // Both forms may have started without a name. `||` fills only an empty field: a typed 'T1'
        // stays, while '' takes the name found now.
        [own, mapped].forEach(({ controls: { terminalName } }) =>
          terminalName.setValue(terminalName.value || this.findTerminalName()),
        );
      }
    });
  }

  protected onSubmitTerminalAuth(): void {
    // Makes the fields count as visited, so those left untouched can show their errors as well.
    this.merchantLoginFormGroup.markAllAsTouched();
    if (this.merchantLoginFormGroup.valid) {
      const { terminalName, privateKey } = this.merchantLoginFormGroup.getRawValue();
      this.emulation.keepTerminalDataInLocalStorage(terminalName, privateKey);
      this.feedbackModal().success('Os dados do terminal foram salvos.');
    }
  }

  protected onSubmitTerminalMapper(): void {
    // Taken before the request, so the name copied on success is the one that was registered, even
    // if the field has been edited meanwhile.
    const { terminalName, publicKey } = this.terminalMapperFormGroup.getRawValue();
    this.mapperSending
      .send(this.terminalMapperFormGroup, () => this.mapping.mapNewTerminal(terminalName, publicKey))
      .subscribe({
        next: (terminalMapResponse) => {
          this.merchantLoginFormGroup.patchValue({ terminalName });
          this.feedbackModal().success('O terminal foi mapeado.');
          // Not awaited: the session is refreshed without waiting for the coupon.
          void this.coupons.addCouponDataToQueue({
            type: CouponType.TERMINAL_MAPPER_CONFIRMATION,
            terminalMapResponse,
          });
          // Now the operator lets the device in.
          this.authorization.refreshSession(true, true);
        },
        // The operator's own reason comes first; the general text stands in only when there is
        // none.
        error: (error: unknown) => this.feedbackModal().error(readRefusal(error).detail ?? 'Não foi possível mapear.'),
      });
  }

  /**
   * Both halves must come from the same call, as the registered public key has to match the
   * private key that the terminal keeps. This only fills the two forms; each still has to be
   * submitted.
   */
  protected async onSubmitKeysGenerator(): Promise<void> {
    const { publicKey, privateKey } = await this.emulation.generateRSAKeyPair();
    this.terminalMapperFormGroup.patchValue({ publicKey });
    this.merchantLoginFormGroup.patchValue({ privateKey });
  }

  /**
   * With `useBuiltIn` the built-in address first replaces whatever was typed, and then takes the
   * same way as a typed one.
   */
  protected onSubmitPrinterSettings(useBuiltIn = false): void {
    if (useBuiltIn) {
      this.printerSettingsFormGroup.setValue({ printerIp: this.printer.builtInPrinter });
    }
    const { printerIp } = this.printerSettingsFormGroup.getRawValue();
    // The control has no validator, so emptiness is caught here: the stored address stays as it
    // was, and the snackbar says that it could not be updated.
    if (printerIp) {
      this.printer.savePrinterIpToLocalStorage(printerIp);
    }
    this.snackbar.show({
      content: printerIp ? SnackContentEnum.PRINTER_IP_UPDATED : SnackContentEnum.CANNOT_UPDATE_PRINTER_IP,
    });
  }

  protected selectTerminalPrinter(type: TerminalPrinterType): void {
    this.printer.selectTerminalPrinterType(type);
  }

  /**
   * In the mobile app the device's id is final. Elsewhere the host's serial number comes first,
   * then the emulation's name, then the empty string: with no host function and an emulated 'T7'
   * the result is 'T7'.
   */
  private findTerminalName(): string {
    return this.device.device === Device.mobileApp
      ? this.device.mobileDeviceId
      : (window.TerminalSerialNumber?.() ?? this.emulation.getTerminalName() ?? '');
  }

  /**
   * A key from the host wins on every device. Without one, a phone, in the app or the browser,
   * takes the configured key, and other devices start empty, so a key has to be typed or
   * generated.
   */
  private findPublicKey(): string {
    const isPhone = this.device.device === Device.mobileApp || this.device.device === Device.mobile;
    return window.TerminalGetMoneyDepositPublicKey?.() ?? (isPhone ? (this.phoneKey ?? '') : '');
  }
}
