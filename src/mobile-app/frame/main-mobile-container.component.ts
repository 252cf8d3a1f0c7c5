/*
 * Holds the page next to the betslip panel and turns the state of many services into two things:
 * signals for the template, and classes on the body for the style sheets. Streams become signals
 * in the fields, and computed values combine them to decide on a wide page or a hidden offer. The
 * constructor follows the query parameters to set up a receipt's width or an emulated terminal,
 * and ngOnInit subscribes to sign-in, e-sport and the self-exclusion reminder. All subscriptions
 * end with the component.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  DestroyRef,
  Injector,
  OnInit,
  computed,
  effect,
  inject,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MyBetsPanelService } from '@modules/betslip-my-bets/panel/my-bets-panel.service';
import { PlacedWinningsInfoComponent } from '@modules/betslip-my-bets/placed-bet/placed-winnings-info.component';
import { MobileSharebetModalComponent } from '@modules/betslip-my-bets/share/mobile-sharebet-modal.component';
import { SettingsService } from '@modules/core/api/settings/settings.service';
import '@modules/core/api/terminal/terminal-host';
import { CodeFailedComponent } from '@modules/core/loading/code-failed.component';
import { LateCode } from '@modules/core/loading/late-code';
import { LiveService } from '@modules/main-site-container/live.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { BodyClass } from '@modules/shared/directives/body-class';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { MobileIsMatchesService } from '@modules/shared/services/page/mobile-is-matches.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { Store } from '@ngrx/store';
import { selectSubPage } from '@store/router.selector';
import { combineLatest } from 'rxjs';
import { BetslipComponent } from '../betslip/betslip.component';
import { MatchOfferForLoggedBannerComponent } from './match-offer-for-logged-banner.component';
import { PwaNotificationComponent } from './pwa-notification.component';
import { UnreachablePageComponent } from './unreachable-page.component';

/**
 * One shared function rather than a new one for each use: prepareTerminal compares by identity to
 * tell whether the width on window is its own.
 */
const getMobilePrinterWidth = (): number => 500;
const MATCH_OFFER_SUB_PAGES = ['live', 'pre-matches', 'esport'];
/**
 * Worked out once, while the module loads, because the class decorator below needs it before any
 * instance exists. Android is asked first.
 */
const PLATFORM_CLASS = MobileGuardService.isAndroid() ? 'is-android' : MobileGuardService.isIOS() ? 'is-ios' : '';

const bannerCode = new LateCode(() => import('./match-offer-for-logged-banner.component'));
const shareCode = new LateCode(() => import('@modules/betslip-my-bets/share/mobile-sharebet-modal.component'));
const winningsCode = new LateCode(() => import('@modules/betslip-my-bets/placed-bet/placed-winnings-info.component'));
/**
 * Not repeated as a field like the three above: only ngOnInit uses it.
 */
const limitsCode = new LateCode(() => import('@modules/responsible-gaming-tools/responsible-gaming-tools.service'));

/** The page and the betslip panel. It tells the style sheets by classes of the body who uses the app and where. */
@Component({
  selector: 'main-mobile-container',
  imports: [
    BetslipComponent,
    CodeFailedComponent,
    MatchOfferForLoggedBannerComponent,
    MobileSharebetModalComponent,
    PlacedWinningsInfoComponent,
    PwaNotificationComponent,
    RouterOutlet,
    UnreachablePageComponent,
  ],
  templateUrl: './main-mobile-container.component.html',
  styleUrl: './main-mobile-container.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
@BodyClass(['mobile', 'new-topbar', 'new-matches-list'], ['tessaro'])
@BodyClass([PLATFORM_CLASS], ['zozozozer', 'korvanocom', 'zizovoriv'])
export class MainMobileContainerComponent implements OnInit {
  protected readonly bannerCode = bannerCode;
  protected readonly shareCode = shareCode;
  protected readonly winningsCode = winningsCode;
  private readonly authorization = inject(AuthorizationService);
  private readonly esport = inject(EsportService);
  private readonly injector = inject(Injector);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly destroyRef = inject(DestroyRef);
  private readonly bodyClasses = inject(DOCUMENT).body.classList;

  private readonly subPage = inject(Store).selectSignal(selectSubPage);
  /**
   * Undefined until the source emits, as with the other signals made from streams here.
   * isMatchOfferHidden reads that as not enabled, so until an answer comes the pages of the offer
   * count as hidden.
   */
  private readonly isMatchOfferEnabled = toSignal(inject(RuntimeSettingsService).isMatchOfferEnabled());
  private readonly isMatchesListActive = toSignal(inject(MobileIsMatchesService).isMatchesListActive$);
  private readonly isSingleMatchView = toSignal(inject(LiveService).isSingleMatchView$);
  private readonly isMatchDetails = toSignal(inject(ComponentsInViewService).isMatchDetails$);

  private readonly myBets = inject(MyBetsPanelService);
  protected readonly displaySystemMyBets = toSignal(this.myBets.displaySystemMyBets$);
  protected readonly shareRequest = toSignal(this.myBets.openShareBetModal$);
  protected readonly winningsRequest = toSignal(this.myBets.openPossibleWinningsInfoModal$);
  /**
   * One sign is enough, and a source that has not emitted yet counts as no.
   */
  protected readonly hasStickyElements = computed(
    () => this.isMatchesListActive() || this.isSingleMatchView() || this.isMatchDetails(),
  );
  /** Lists and matches have use for all the room there is, and so has the way to them. */
  private readonly isWide = computed(
    () => this.hasStickyElements() || [...MATCH_OFFER_SUB_PAGES, 'bet-builder'].includes(this.subPage() ?? ''),
  );
  /** The page that hosts the app may keep the offer for signed-in users. */
  protected readonly isMatchOfferHidden = computed(() => !this.isMatchOfferEnabled() && this.isMatchOfferSubPage());

  constructor() {
    // Runs again whenever isWide changes. Besides lists and matches, the sub-page 'bet-builder'
    // makes the page wide, though it is no page of the offer and is not hidden with it.
    effect(() => this.bodyClasses.toggle('has-wide-page', this.isWide()));
    // Delivers the current parameters at once and again after each change. Any non-empty text
    // counts, so outside production both fakeApi=1 and fakeApi=0 start the emulation. In
    // production the result is false whatever the address says.
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(({ fakeApi }) => void this.prepareTerminal(!!fakeApi && !this.environment.production));
  }

  ngOnInit(): void {
    // Only with the reminder enabled is the code asked for. Its service class is known once the
    // module is there, so the injector fetches it then instead of a field.
    if (this.environment.selfExclusionReminder.enabled) {
      limitsCode.code$
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe((m) => this.injector.get(m.ResponsibleGamingToolsService).watchSelfExclusionReminder());
    }
    // ngOnInit has no injection context, so takeUntilDestroyed needs the stored DestroyRef. The
    // two classes are opposites: after each value exactly one is set, and undefined counts as
    // signed out.
    this.authorization.isLoggedIn.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isLoggedIn) => {
      this.bodyClasses.toggle('sb-loggedin', !!isLoggedIn);
      this.bodyClasses.toggle('sb-anonymous', !isLoggedIn);
    });
    // Emits only after both sources have done so, then with each change of either. The class stays
    // while at least one is true, so passing from one to the other does not drop it.
    combineLatest([this.esport.isFromEsport$, this.esport.isSubPageEsport$])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((signs) => this.bodyClasses.toggle('esport', signs.some(Boolean)));
  }

  /**
   * No sub-page counts as part of the offer, like 'live' or 'pre-matches'. 'payments' does not,
   * and stays visible while the offer is hidden.
   */
  private isMatchOfferSubPage(): boolean {
    const subPage = this.subPage();
    return !subPage || MATCH_OFFER_SUB_PAGES.includes(subPage);
  }

  /** A developer can have any page believe that it is a terminal's. */
  private async prepareTerminal(isEmulated: boolean): Promise<void> {
    // The usual way: a width that a terminal has already defined is kept, and only a missing one
    // is filled with 500. Running it again for later parameters changes nothing.
    if (!isEmulated) {
      window.TerminalPrinterWidth ??= getMobilePrinterWidth;
      return;
    }
    // Loaded on demand, so that nobody fetches the emulator without asking for it.
    const { FakeTerminalApiService } = await import('@modules/core/api/terminal/fake-terminal-api.service');
    // An earlier run without the parameter may have left the phone's width. It has to go before
    // the emulation starts, but a function from elsewhere is left alone.
    if (window.TerminalPrinterWidth === getMobilePrinterWidth) {
      delete window.TerminalPrinterWidth;
    }
    // The order counts: the emulated terminal must be in place before the settings are asked for
    // again, as they depend on it.
    this.injector.get(FakeTerminalApiService).initTerminalFakeApiIfNeeded();
    // The operator has other ones for a terminal, which it knows by its name.
    await this.injector.get(SettingsService).getSettings(true);
    // Comes last, when the new settings have arrived. If loading them fails, the session is not
    // refreshed here.
    this.authorization.refreshSession();
  }
}
