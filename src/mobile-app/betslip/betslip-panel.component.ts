/*
 * Renders the open betslip and ties its parts to the services that hold the picks, the bet type,
 * the errors and the placement. Most state lives in those services; the panel itself keeps the
 * focus handling and a count of errors already shown. Errors flow from their service through a
 * filter for the active bet type to the list of picks, which decides whether to scroll. Focus is
 * taken once the view exists, watched while dialogs come and go, and released when the panel is
 * destroyed.
 */
import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  OnDestroy,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BetslipBetTypesNavComponent } from '@mobile-app/betslip/bets/betslip-bet-types-nav.component';
import { BetslipTypeCombiComponent } from '@mobile-app/betslip/bets/betslip-type-combi.component';
import { BetslipTypeSingleComponent } from '@mobile-app/betslip/bets/betslip-type-single.component';
import { PicksInSightDirective } from '@mobile-app/betslip/bets/picks-in-sight.directive';
import { EBetslipErrorComponent } from '@mobile-app/betslip/e-betslip/e-betslip-error.component';
import { EBetslipSuccessComponent } from '@mobile-app/betslip/e-betslip/e-betslip-success.component';
import { PlaceBetSuccessComponent } from '@mobile-app/betslip/place-bet/place-bet-success.component';
import { BetslipMobileOptionsComponent } from '@mobile-app/betslip/settings/betslip-mobile-options.component';
import { BetslipSummaryCombiComponent } from '@mobile-app/betslip/summaries/betslip-summary-combi.component';
import { BetslipSummarySingleComponent } from '@mobile-app/betslip/summaries/betslip-summary-single.component';
import { BetslipSummarySystemComponent } from '@mobile-app/betslip/summaries/betslip-summary-system.component';
import { BetslipTypeSystemComponent } from '@mobile-app/betslip/systems/betslip-type-system.component';
import { AffiliateWidgetService } from '@modules/affiliate-widget/affiliate-widget.service';
import { BetslipErrorsListComponent } from '@modules/betslip-errors-list/betslip-errors-list.component';
import { ErrorsService } from '@modules/betslip-errors-list/errors.service';
import { BetslipMyBetsService } from '@modules/betslip-my-bets/panel/betslip-my-bets.service';
import { BetslipMobileCalculationsInfoModalComponent } from '@modules/betslip/calculations-info/betslip-mobile-calculations-info-modal.component';
import { EBetslipService } from '@modules/betslip/e-betslip/e-betslip.service';
import { BetType } from '@modules/betslip/enums/bet-type.enum';
import { PlaceBetErrorComponent } from '@modules/betslip/place-bet/place-bet-error.component';
import { BetsService } from '@modules/betslip/services/picks/bets.service';
import { BetslipOddsChangeBehaviorService } from '@modules/betslip/services/placement/betslip-odds-change-behavior.service';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ToggleService } from '@modules/betslip/services/toggle.service';
import { TypeService } from '@modules/betslip/services/stakes/type.service';
import { UserService } from '@modules/betslip/services/user.service';
import { BonusService } from '@modules/bonus/bonus.service';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';
import { HeightTokenDirective } from '@modules/shared/directives/height-token.directive';
import { DialogFocus } from '@modules/shared/modal/dialog-focus';
import { ModalService } from '@modules/shared/modal/modal.service';
import { ProcessingModalComponent } from '@modules/shared/preloader/processing-modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { injectHasOwnBets } from '@modules/user-manager/services/has-own-bets';
import { VirtualKeyboardComponent } from '@modules/virtual-keyboard/stakes/virtual-keyboard.component';
import { filter, first, fromEvent, map } from 'rxjs';
import { BetslipMyBetsComponent } from '../betslip-my-bets/betslip-my-bets.component';

/** The open betslip: the picks, their stakes and the way to place them, or the user's bets in their place. */
@Component({
  selector: 'betslip-panel',
  imports: [
    BetslipBetTypesNavComponent,
    BetslipErrorsListComponent,
    BetslipMobileCalculationsInfoModalComponent,
    BetslipMobileOptionsComponent,
    BetslipMyBetsComponent,
    BetslipSummaryCombiComponent,
    BetslipSummarySingleComponent,
    BetslipSummarySystemComponent,
    BetslipTypeCombiComponent,
    BetslipTypeSingleComponent,
    BetslipTypeSystemComponent,
    EBetslipErrorComponent,
    EBetslipSuccessComponent,
    HeightTokenDirective,
    PicksInSightDirective,
    PlaceBetErrorComponent,
    PlaceBetSuccessComponent,
    ProcessingModalComponent,
    VirtualKeyboardComponent,
    ZvkIconComponent,
  ],
  templateUrl: './betslip-panel.component.html',
  styleUrl: './betslip-panel.component.scss',
  // The services that it reads change in place.
  changeDetection: ChangeDetectionStrategy.Default,
})
export class BetslipPanelComponent implements AfterViewInit, OnDestroy {
  protected readonly bets = inject(BetsService);
  protected readonly type = inject(TypeService);
  protected readonly toggle = inject(ToggleService);
  protected readonly placement = inject(PlaceBetService);
  protected readonly eBetslip = inject(EBetslipService);
  private readonly errors = inject(ErrorsService);
  private readonly myBets = inject(BetslipMyBetsService);
  private readonly router = inject(Router);
  private readonly user = inject(UserService);
  private readonly navigation = inject(NavigationService);
  private readonly bonus = inject(BonusService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * A template reaches only members of its class, so the enum is repeated as one.
   */
  protected readonly BetType = BetType;
  protected readonly focus = new DialogFocus();
  /**
   * The signals made by toSignal here have no initial value: each is undefined until its
   * observable has emitted. They unsubscribe by themselves when the panel is destroyed.
   */
  protected readonly isAlerted = toSignal(this.errors.isAnyErrorVisible$);
  protected readonly isMyBetsVisible = toSignal(this.myBets.isBetslipMyBetsVisible$);
  protected readonly hasOwnBets = injectHasOwnBets();
  protected readonly canShowSettings = toSignal(inject(BetslipOddsChangeBehaviorService).canShowBetslipSettings$);
  protected readonly earlyCashoutCount = toSignal(inject(MyBetsService).earlyCashoutCount$);

  /**
   * Reading a required query before the view has been created throws, so this one and the box are
   * read only from handlers and hooks that run later.
   */
  private readonly options = viewChild.required(BetslipMobileOptionsComponent);
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  /**
   * Not required, unlike the two above: it is undefined as long as no list of picks is in the
   * view, and callers have to allow for that.
   */
  private readonly picksInSight = viewChild(PicksInSightDirective);
  /** When the picks were last scrolled to the top. */
  private shownErrors = 0;

  constructor() {
    // Counts just the errors that are visible for the bet type active at the moment of the event.
    // Switching the type doesn't count again by itself; the next change of the errors does.
    this.errors.errorsChanged
      .pipe(
        map((entries) => entries.filter((entry) => this.errors.isErrorVisible(entry, this.type.activeType)).length),
        takeUntilDestroyed(),
      )
      .subscribe((count) => this.showNewErrors(count));
    this.holdFocus();
    // Whoever follows the affiliate's id hears of it as long as somebody listens here.
    inject(AffiliateWidgetService).getAffiliateActiveStateFromUserInfo().pipe(takeUntilDestroyed()).subscribe();
  }

  /** A bonus waits to be used. */
  protected get isBonus(): boolean {
    // A bonus with a multiplier counts for combinations only, one without it for each bet type.
    // With a multiplier and single bets active the result is false, and so it is for whoever is
    // not logged in.
    const { isExists, isWithMultiplier } = this.bonus;
    return this.user.logged && isExists && (this.type.activeType === BetType.Combi || !isWithMultiplier);
  }

  ngAfterViewInit(): void {
    // The box can't be read before this hook. A panel that stands beside the page leaves the focus
    // where the user has it; otherwise it takes the focus like a dialog.
    if (!this.toggle.standsBesidePage()) {
      this.focus.take(this.box().nativeElement);
    }
  }

  ngOnDestroy(): void {
    // Runs also where the focus was never taken, beside a page.
    this.focus.release();
  }

  protected openBetbuilder(): void {
    // The navigation is started but not waited for, so the panel closes at once, whatever becomes
    // of the route.
    void this.router.navigateByUrl('/br/betbuilder');
    this.close();
  }

  protected toggleBetslipMyBets(): void {
    this.myBets.toggleBetslipMyBets();
  }

  /** The options are those of one user. */
  protected toggleSettings(): void {
    // Settled at the press, before any login, so that the login carries out what was asked for
    // then. Two presses while logged out both ask for the same state and don't cancel each other.
    const isOpen = !this.options().expanded();
    if (this.user.logged) {
      this.options().toggle(isOpen);
    } else {
      // Listens before it leads to the login, so that the event can't be missed. The order of the
      // operators matters: first() fails when its source completes without a match, so the end of
      // the panel has to cut in after it. If the panel is destroyed before the login, nothing is
      // toggled.
      this.user.userLoggedChanged
        .pipe(first(Boolean), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.options().toggle(isOpen));
      void this.navigation.navigateToLogin();
    }
  }

  /** What has opened last closes first. */
  protected onClose(): void {
    // With the options open, it takes two calls to close the panel: the first folds the options,
    // the second goes on to close().
    if (this.options().expanded()) {
      this.options().toggle(false);
    } else {
      this.close();
    }
  }

  protected close(): void {
    this.toggle.toggle(false);
    // Passes an explicit false, whereas toggleBetslipMyBets() above gives no direction and leaves
    // it to the service.
    this.myBets.toggleBetslipMyBets(false, false);
  }

  /**
   * When the dialog about a bet closes, the button that has placed or sold the bet can't take the focus back. Beside a page,
   * the panel itself takes it then: the next key leads on from there.
   */
  private holdFocus(): void {
    // Tells whether the last focus outside of any dialog was in the panel. Focus that moves into a
    // dialog is filtered out, so the value survives while one is open: a press on a button here,
    // then a field in the dialog, and it is still true.
    let wasHere = false;
    fromEvent(document, 'focusin')
      .pipe(
        map(({ target }) => target as Element),
        filter((element) => !element.closest('[role="dialog"]')),
        takeUntilDestroyed(),
      )
      .subscribe((element) => (wasHere = this.box().nativeElement.contains(element)));
    const modals = inject(ModalService);
    // The computed value changes only when the last visible dialog has gone, so closing one of two
    // stacked dialogs does nothing. The panel then steps in only if it had the focus before and
    // nobody has it now; focus that has landed elsewhere is left there.
    toObservable(computed(() => modals.isAnyVisible()))
      .pipe(
        filter((isAnyVisible) => !isAnyVisible && wasHere && isFocusLost()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.box().nativeElement.focus({ preventScroll: true }));
  }

  private showNewErrors(count: number): void {
    // Only a count above the highest so far asks for a scroll. From 0 to 2 it does; back to 1 and
    // up to 2 again it doesn't; 3 does. The count is noted even when there is no list to scroll,
    // and the list may still decline, for instance while the user is reading.
    if (count > this.shownErrors) {
      this.shownErrors = count;
      this.picksInSight()?.showNotices();
    }
  }
}

/** A dialog that has just closed still has it until the browser draws the page. */
function isFocusLost(): boolean {
  // Browsers fall back to the body when the focused element is removed, so the body counts as
  // nobody. An element inside a modal counts as lost, too; anything else on the page or in the
  // panel doesn't.
  const { activeElement, body } = document;
  return !activeElement || activeElement === body || !!activeElement.closest('.sb-modal');
}
