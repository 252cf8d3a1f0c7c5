/*
 * Loads the panel's code late, shows the panel while the toggle says open, and turns streams of
 * changes into two actions: validating the bets again and closing a betslip that has run empty.
 * Offer updates are thinned out on their way to updateBets(), which opening the panel calls too.
 * ToggleService owns the open state; show() mirrors it into betslipVisible for the template and
 * into a class on the body. The constructor subscribes first, then applies the state that the
 * toggle already has, and reports to the splash loader last.
 */
import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MyBetsPanelService } from '@modules/betslip-my-bets/panel/my-bets-panel.service';
import { BetslipSettingsService } from '@modules/betslip-settings/betslip-settings.service';
import { BetsReason } from '@modules/betslip/enums/bets-reason.enum';
import { CLASSIC_BETS } from '@modules/betslip/services/picks/bets-offer.service';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { PlacementNoticesService } from '@modules/betslip/services/placement/placement-notices.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { ValidationService } from '@modules/betslip/services/placement/validation.service';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { SplashLoaderService } from '@modules/splash-loader/splash-loader.service';
import { auditTime, merge } from 'rxjs';
import { Vo4BetslipBridgeService } from '../host/vo4-betslip-bridge.service';
import { BetslipBackgroundComponent } from './betslip-background.component';
import { BetslipPanelComponent } from './betslip-panel.component';

const { BETSLIP } = LocalStorageNamespace;

/** In milliseconds: live updates have the betslip validated once in this time. */
const VALIDATION_DELAY = 3000;

/**
 * Held at module level, so a component that is created again works with the same loader.
 * Promise.all rejects as soon as one of the two imports does, so the background and the panel
 * count as loaded only together.
 */
const panelCode = new LateCode(() =>
  Promise.all([import('./betslip-background.component'), import('./betslip-panel.component')]),
);

/** Holds the betslip panel while it is open, and has the betslip validated when the offer changes. */
@Component({
  selector: 'betslip',
  imports: [BetslipBackgroundComponent, BetslipPanelComponent, CodeFailedComponent],
  template: `
    @defer (when panelCode.load(isFirstPageShown())) {
      <betslip-background />
      @if (betslipVisible) {
        <betslip-panel />
      }
    } @placeholder {
      @if (betslipVisible && panelCode.hasFailed()) {
        <section class="missing" aria-label="bilhete de aposta" [class.is-beside]="toggle.standsBesidePage()">
          <code-failed [code]="panelCode" text="Não foi possível carregar o bilhete de aposta." />
          @if (!toggle.standsBesidePage()) {
            <button type="button" class="btn btn--quiet" (click)="toggle.toggle(false)">Fechar</button>
          }
        </section>
      }
    }
  `,
  // Some pages take the whole width.
  styles: ':host-context(body:not(.betslip-visible)) .is-beside { display: none; }',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipComponent {
  protected readonly panelCode = panelCode;
  private readonly bets = inject(BetsService);
  private readonly type = inject(TypeService);
  private readonly validation = inject(ValidationService);
  protected readonly toggle = inject(ToggleService);
  private readonly myBets = inject(MyBetsPanelService);
  private readonly notices = inject(PlacementNoticesService);
  private readonly storage = inject(LocalStorageService);
  private readonly bodyClasses = inject(DOCUMENT).body.classList;

  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  betslipVisible = false;
  /**
   * Marks a span of time, not a pending request: it turns false after VALIDATION_DELAY, whether or
   * not the validation has ended.
   */
  private validationInProgress = false;

  constructor() {
    // It works by itself for as long as the app lives.
    inject(Vo4BetslipBridgeService);
    // Decides where updates come from. With classic bets they are its selection updates merged
    // with the refreshes of BetsService; otherwise the api2 service is injected, which this
    // component does not ask for in the first case.
    const classic = inject(CLASSIC_BETS);
    const updates$ = classic
      ? merge(classic.selectionsUpdate$, this.bets.refreshed$)
      : inject(BetslipSelectionsApi2Service).getSelectionsUpdateSignal();
    // A burst of updates ends in one call, made when the window closes. With a window of 500 ms,
    // updates at 0, 100 and 400 ms give a single updateBets() at 500 ms. The length is read once,
    // at construction.
    updates$
      .pipe(auditTime(inject(BetslipSettingsService).delayTime.webSockets), takeUntilDestroyed())
      .subscribe(() => this.updateBets());
    this.bets.removeBetSubject.pipe(takeUntilDestroyed()).subscribe(() => this.closeWhenEmpty());
    this.toggle.toggleChange.pipe(takeUntilDestroyed()).subscribe((isOpen) => this.toggleBetslip(isOpen));
    // Applies the state found at creation directly, without the updateBets() that toggleBetslip()
    // adds on opening.
    this.show(this.toggle.betslipActive);
    // The callback answers 'open' while the betslip is active and undefined otherwise. The
    // subscription to toggleChange has to stand before this, so that an opening announced from
    // here is heard.
    if (inject(NewReleaseService).keepOpen('betslip', () => (this.toggle.betslipActive ? 'open' : undefined))) {
      this.toggle.toggle(true);
    }
    this.stampBetslip();
    this.reportToSplash();
  }

  /** For the style sheets: "empty" without bets. */
  get class(): string {
    return this.bets.getNumberOfBets() === 0 ? 'empty' : '';
  }

  onAppResume(): void {
    this.type.validateSelections();
  }

  private toggleBetslip(isOpen: boolean): void {
    this.show(isOpen);
    if (isOpen) {
      this.updateBets();
    }
  }

  private show(isOpen: boolean): void {
    this.betslipVisible = isOpen;
    // The second argument sets or removes the class instead of flipping it, so a repeated call
    // with the same value changes nothing.
    this.bodyClasses.toggle('betslip-opened', isOpen);
  }

  /** What changes within the time of a validation is validated with the next change. */
  private updateBets(): void {
    // Stands outside the time window, so listeners hear of an update also while validation is
    // being held back or the betslip is closed.
    this.bets.announce(BetsReason.Update);
    if (!this.validationInProgress) {
      this.validationInProgress = true;
      // The window runs from its start. With the betslip active, calls at 0, 1000 and 4000 ms
      // validate at 0, merely announce at 1000, and validate again at 4000.
      setTimeout(() => (this.validationInProgress = false), VALIDATION_DELAY);
      if (this.toggle.betslipActive) {
        this.validation.validate(this.type.getActiveTypeState());
      }
    }
  }

  private closeWhenEmpty(): void {
    // Another window may take out the picks of a ticket that is being read here.
    const isRead = this.notices.isTicketShown || this.myBets.isBetslipMyBetsVisible$.value;
    if (this.bets.getNumberOfBets() === 0 && !isRead) {
      this.toggle.toggle(false);
    }
  }

  /** Tells this betslip from later ones. */
  private stampBetslip(): void {
    // A stamp that is already stored stays as it is, so creating the component again keeps the
    // first time.
    if (!this.storage.getValue(BETSLIP, 'created')) {
      this.storage.setValue(BETSLIP, 'created', Date.now());
    }
  }

  /** Also a betslip without the operator's settings lets the app begin: they are asked for until they come. */
  private reportToSplash(): void {
    // inject() works here because the constructor calls this method; called later, outside an
    // injection context, it would throw.
    const splash = inject(SplashLoaderService);
    const reportReady = () => splash.setBetslipReady(true);
    splash.setBetslipIsInDOM(true);
    // Promise.resolve() also accepts a missing promise, which counts as ready. The same callback
    // serves success and failure, and it runs after the current code even if the promise has
    // settled already.
    Promise.resolve(inject(SettingsService).requestPromise).then(reportReady, reportReady);
  }
}
