import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BetslipBet } from '@modules/betslip/classes/betslip-bet';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { BottomPlaceBetNotificationsUiHandler } from '@modules/bottom-place-bet-notifications/bottom-place-bet-notifications-ui-handler.service';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isAppPath } from '@modules/shared/helpers/address';
import { Match } from '@modules/shared/models/match';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SingleMatchViewService } from '@modules/shared/services/navigation/single-match-view.service';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { KeyboardType } from '@modules/virtual-keyboard/keyboard-type.enum';
import { VirtualKeyboardService } from '@modules/virtual-keyboard/virtual-keyboard.service';
import { StreamScreenService } from '@modules/visualizations/stream-screen.service';
import { BehaviorSubject, distinctUntilChanged, filter, map, Subject, take, takeUntil } from 'rxjs';

const { processing, success } = PlaceBetQueueStatus;

/** The stream screen, which shows a match over the whole screen and places one pick at a time. */
@Injectable({ providedIn: 'root' })
export class WatchAndBetViewHelper {
  private readonly router = inject(Router);
  private readonly screen = inject(StreamScreenService);
  private readonly navigation = inject(NavigationService);
  private readonly matchPages = inject(SingleMatchViewService);
  private readonly bets = inject(BetsService);
  private readonly panel = inject(ToggleService);
  private readonly keyboard = inject(VirtualKeyboardService);
  private readonly fullscreen = inject(FullscreenService);
  private readonly snackbar = inject(SnackbarService);

  /** Whether the markets stand beside the picture. */
  readonly marketsVisible$ = new BehaviorSubject(false);
  readonly keypadVisible$ = new BehaviorSubject(false);
  /** The pick that the keypad places. Live updates change it in place. */
  readonly updateBet$ = new BehaviorSubject<BetslipBet | undefined>(undefined);
  /** Whether a bet is on its way, or was placed a moment ago. */
  readonly isBetPlacing$ = inject(BottomPlaceBetNotificationsUiHandler).inLine$.pipe(
    map((entry) => entry?.status === processing || entry?.status === success),
    distinctUntilChanged(),
  );
  /** The end of the screen: true when the user closes it, false when it goes for another reason. */
  readonly exit$ = new Subject<boolean>();

  /** The match that the screen has shown last. */
  currentMatch?: Match | MatchApi2;

  /**
   * The field for the stake, into which the keyboard types. It stands on no page, and keeps its stake while a bet is on
   * its way.
   */
  private readonly stakeInput = Object.assign(document.createElement('input'), {
    name: 'streamInput',
    kind: () => 'stream' as const,
  });

  constructor() {
    this.exit$.pipe(takeUntilDestroyed()).subscribe((isClosedByUser) => this.leave(isClosedByUser));
  }

  /** The screen begins with an empty betslip. */
  initView(): void {
    this.screen.isViewActive = true;
    this.currentMatch = undefined;
    this.panel.pageTakesScreen.set(true);
    this.bets.makeRoom();
    this.bets.betAdded$.pipe(takeUntil(this.exit$)).subscribe((bet) => this.dropOthers(bet));
    this.bets.betsChanged.pipe(takeUntil(this.exit$)).subscribe(({ bets }) => this.followBet(bets.at(-1)));
    this.fullscreen.isFullscreenLockAvailable$
      .pipe(
        filter((isAvailable) => isAvailable || MobileGuardService.isMobileAppIOS()),
        take(1),
        takeUntil(this.exit$),
      )
      .subscribe(() => this.toggleFullscreen(true));
  }

  /** Closes the keypad, and keeps the pick. */
  hideKeypad(): void {
    this.keypadVisible$.next(false);
  }

  clearBet(): void {
    this.bets.clearBets();
  }

  /** The keyboard types the stake of the pick. */
  setFakeInput(): void {
    this.keyboard.currentKeyboardType = KeyboardType.StreamKeypad;
    this.keyboard.onFocus(this.stakeInput);
  }

  releaseFakeInput(): void {
    if (this.keyboard.currentElement === this.stakeInput) {
      this.keyboard.close();
    }
  }

  displayUIErrorMessage(next: boolean): void {
    this.snackbar.show({
      content: next ? SnackContentEnum.SWIPE_NEXT_MATCH_ERROR : SnackContentEnum.SWIPE_PREVIOUS_MATCH_ERROR,
    });
  }

  /** The odds that were pressed last are those that can be placed. */
  private dropOthers({ selection }: BetslipBet): void {
    this.bets
      .getSelectionsIds()
      .filter((id) => id !== selection.id)
      .forEach((id) => this.bets.deleteBetId(id));
  }

  private followBet(bet: BetslipBet | undefined): void {
    const isNew = bet !== undefined && bet !== this.updateBet$.value;
    this.updateBet$.next(bet);
    if (isNew) {
      this.stakeInput.value = '';
      this.setFakeInput();
    }
    if (isNew || !bet) {
      this.keypadVisible$.next(isNew);
    }
  }

  private leave(isClosedByUser: boolean): void {
    this.screen.isViewActive = false;
    this.panel.pageTakesScreen.set(false);
    this.releaseFakeInput();
    this.toggleFullscreen(false);
    if (isClosedByUser) {
      this.openNextPage();
    }
  }

  /** Back to where the user has come from, or to the match to which they have swiped since. */
  private openNextPage(): void {
    const address = this.router.parseUrl(this.router.url).queryParamMap.get('source') ?? '';
    const source = isAppPath(address) ? address : '';
    const match = this.currentMatch;
    if (match && !source.includes(String(match.id))) {
      if (match instanceof MatchApi2) {
        this.matchPages.openMatchApi2(match, { replaceUrl: true });
      } else {
        this.matchPages.openMatch(match, { replaceUrl: true });
      }
    } else if (source) {
      void this.router.navigateByUrl(source, { replaceUrl: true });
    } else {
      void this.navigation.navigateToHome();
    }
  }

  /** Where the device refuses it, the screen is as large as the page. */
  private toggleFullscreen(on: boolean): void {
    this.fullscreen.toggleFullscreen(on).catch(() => undefined);
  }
}
