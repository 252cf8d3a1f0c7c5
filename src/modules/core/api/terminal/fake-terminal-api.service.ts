import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AppType } from '@modules/shared/enums/app-type.enum';
import { UserType } from '@modules/shared/enums/user-type.enum';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { Subject } from 'rxjs';
import { MappingSettingsService } from './mapping-settings.service';
import { generateRSAKeyPair, signId } from './rsa-keys';
import { AcceptorHardwareStatus, AcceptorStatusEntry, TerminalHost } from './terminal-host';

const { FAKE_TERMINAL } = LocalStorageNamespace;
const DEFAULT_NAME = 'dev_terminal';
const DEFAULT_CASHIER_NAME = 'default_pos';
/** Under which the host keeps the running total of the stakes. */
const STAKES = 'palcedBetValue';

/** Stands in for the terminal's host, so that a developer can use the terminal's screens in any browser. */
@Injectable({ providedIn: 'root' })
export class FakeTerminalApiService {
  private readonly window = inject(DOCUMENT).defaultView!;
  private readonly helper = inject(EnvironmentHelper);
  private readonly storage = inject(LocalStorageService);
  private readonly user = inject(UserQueries);
  private readonly mappingSettings = inject(MappingSettingsService);

  readonly generateRSAKeyPair = generateRSAKeyPair;
  readonly status$ = new Subject<readonly AcceptorStatusEntry[]>();
  readonly hardwareStatus$ = new Subject<AcceptorHardwareStatus>();

  isFakeApiActive = false;
  /** The money in the emulated acceptor. */
  depositValue = 0;
  /** Shows the other screen. */
  private otherScreen: Window | null = null;
  private isListening = false;

  constructor() {
    if (this.helper.config.app === AppType.terminalTopDisplay) {
      this.setupFakeTopDisplayAPI();
    }
  }

  initTerminalFakeApiIfNeeded(): void {
    const { window } = this;
    window.TerminalSerialNumber = undefined;
    for (const [name, substitute] of Object.entries(this.createHost())) {
      const key = name as keyof TerminalHost;
      Object.assign(window, { [key]: window[key] ?? substitute });
    }
    window.onTerminalMoneyDepositStatus ??= () => this.status$.next(this.getStatus());
    window.onTerminalMoneyDepositHardwareStatus ??= () => this.hardwareStatus$.next({ stacker_removed: false });
    this.listen();
    this.user.emulateTerminal();
    this.mappingSettings.disableInputs.set(false);
    this.isFakeApiActive = true;
  }

  /** Without a host the second screen speaks with the window that has opened it. */
  setupFakeTopDisplayAPI(): void {
    const { window } = this;
    if (window.TerminalAuxScreenUrl) {
      return;
    }
    this.otherScreen = window.opener;
    this.listen();
    window.TerminalSendMessage = (source, text) => {
      if (this.otherScreen) {
        this.sendToOtherScreen(source, text);
      } else {
        console.error('Opener is null');
      }
    };
  }

  keepTerminalDataInLocalStorage(name: string, privateKey: string): void {
    this.storage.setValue(FAKE_TERMINAL, 'terminalName', name);
    this.storage.setValue(FAKE_TERMINAL, 'privateKey', privateKey);
  }

  getTerminalName(): string | undefined {
    return this.storage.getValue<string>(FAKE_TERMINAL, 'terminalName') || undefined;
  }

  private createHost(): Required<TerminalHost> {
    const { window } = this;
    const accept = () => true;
    return {
      TerminalSerialNumber: () => this.getTerminalName() ?? this.getDefaultName(),
      TerminalSignedId: (token) => signId(token, window.TerminalSerialNumber?.() ?? '', this.getPrivateKey()),
      TerminalVersion: () => '0.0.1',
      TerminalPrinterWidth: () => 600,
      TerminalSave: (key, value) => {
        this.storage.setValue(FAKE_TERMINAL, key, String(value));
        return true;
      },
      TerminalLoad: () => this.storage.getValue(FAKE_TERMINAL, STAKES) ?? 0,
      TerminalEnableMoneyDeposit: accept,
      TerminalPauseMoneyDeposit: accept,
      TerminalDisableMoneyDeposit: accept,
      TerminalServerConfirmedMoneyTransaction: accept,
      TerminalGetMoneyDepositStatus: () => this.getStatus(),
      TerminalPrint: (image) => this.showReceipt(image),
      TerminalAuxScreenUrl: (url) => (this.otherScreen = window.open(url, 'FakeTerminalUpperWindow')),
      TerminalSendMessage: (source, text) => this.sendToOtherScreen(source, text),
      TerminalFiscalDrawerOpen: () => console.log('open fake fiscal drawer'),
      TerminalGetMoneyDepositPublicKey: () => 'fakePublicKey',
      TerminalGetMoneyDepositHardware: () => ({ deposit_supported: true }),
      TerminalSaveChipCardStatus: (status) => console.log('[TerminalSaveChipCard]', status),
      TerminalPrinterInfo: () => ({ graphics: { connected: true }, fiscal: { connected: true } }),
    };
  }

  private getDefaultName(): string {
    return this.user.wantedUserType === UserType.merchant ? DEFAULT_CASHIER_NAME : DEFAULT_NAME;
  }

  private getPrivateKey(): string {
    const ownKey = this.storage.getValue<string>(FAKE_TERMINAL, 'privateKey');
    return ownKey || (this.helper.environment.terminal.developmentKey ?? '');
  }

  /** One note for all the money. It doesn't say whether it was booked, so nobody sends it. */
  private getStatus(): readonly AcceptorStatusEntry[] {
    const record = `{"id": "dev_terminal", "utc_time": "2018-09-20 12:16:39", "deposit_value": "${this.depositValue}"}`;
    return [{ signed_data: record, signature: 'signature' }];
  }

  private showReceipt(image: string): void {
    const page = this.window.open('', '_blank', 'width=600,height=1000')?.document;
    if (page) {
      const picture = page.createElement('img');
      picture.src = image;
      page.body.append(picture);
    }
  }

  private sendToOtherScreen(src: number, msg: string): void {
    this.otherScreen?.postMessage({ src, msg }, '*');
  }

  private listen(): void {
    if (this.isListening) {
      return;
    }
    this.isListening = true;
    this.window.addEventListener('message', ({ source, data }: MessageEvent<{ src: number; msg: string }>) => {
      if (source && source === this.otherScreen) {
        this.window.onTerminalMessage?.(data.src, data.msg);
      }
    });
  }
}
