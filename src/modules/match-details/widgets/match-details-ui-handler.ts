/*
 * Holds what a match page is showing and turns presses into changes of it. A press passes through
 * a fixed ladder of checks, first sign-in and then the limits on streams, before a new kind
 * reaches selectedVisualizationType$. The two e-sports methods either flip a flag, so that a
 * second widget stands beside the main one, or hand over to toggleShowTvTwitch to replace the main
 * one. The flags and the subject are shared state, so each branch has to leave them fitting
 * together.
 */
import { inject, Injectable } from '@angular/core';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { ModalExtras } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { RedirectionQueueService } from '@modules/shared/services/navigation/redirection-queue.service';
import { EsportService } from '@modules/shared/services/page/esport.service';
import { LimitedAccessToStreamsService } from '@modules/shared/services/page/limited-access-to-streams.service';
import { BehaviorSubject, take } from 'rxjs';
import { MatchDetailsTvController } from './match-details-tv-controller.service';
import { SelectedVisualizationHelper } from './selected-visualization-helper';

const TV_STREAM_REQUIRES_LOGGED_IN_USER: readonly VisualizationType[] = [
  VisualizationType.video,
  VisualizationType.tvStream,
  VisualizationType.tvStreamBc,
  VisualizationType.tvStreamBg,
  VisualizationType.tvStreamBr,
];
/**
 * Twitch and YouTube fall under the limits by country but not under the sign-in rule: without a
 * limitation, a signed-out user may open them.
 */
const STREAMS: readonly VisualizationType[] = [
  ...TV_STREAM_REQUIRES_LOGGED_IN_USER,
  VisualizationType.twitch,
  VisualizationType.youtube,
];

/** What the user has switched on a match page. Its fields change in place. */
@Injectable()
export class MatchDetailsUiHandler {
  private readonly tv = inject(MatchDetailsTvController);
  private readonly choice = inject(SelectedVisualizationHelper);
  private readonly access = inject(LimitedAccessToStreamsService);
  private readonly navigation = inject(NavigationService);
  private readonly redirectionQueue = inject(RedirectionQueueService);
  private readonly isFromEsport$ = inject(EsportService).isFromEsport$;
  private readonly isMobileApp = inject(MobileGuardService).isMobileApp;

  readonly selectedVisualizationType$ = new BehaviorSubject(VisualizationType.none);
  infoActive = false;
  /** The e-sports widgets that stand beside the chosen one. */
  forceShowAbiosStream = false;
  forceShowAbiosStats = false;

  /** The page's own choice. */
  toggleOnShowTvTwitch(type: VisualizationType): void {
    if (this.isTvStreamAndNotLoggedIn(type)) {
      void this.navigation.navigateToLogin();
    } else if (this.isThereLimitedAccessToStream(type)) {
      // A limited stream gives way to statscore without any prompt, whereas a press in
      // toggleShowTvTwitch leads to the access check.
      this.selectedVisualizationType$.next(VisualizationType.statscore);
    } else {
      this.tv.toggleOnShowTv();
      // In the mobile app Twitch still switches the TV on, but the kind shown before stays
      // selected.
      if (type !== VisualizationType.twitch || !this.isMobileApp) {
        this.selectedVisualizationType$.next(type);
      }
    }
  }

  /** The user has pressed the button of this kind. */
  toggleShowTvTwitch(type: VisualizationType): void {
    // Ends the helper's automatic choice for the current match, so that a late answer about the
    // stream can't overwrite this press. It comes before the checks, so a press that ends at the
    // sign-in stops it too.
    this.choice.chosen$.next();
    // The stored wish for no pictures is cleared first; the switch-off branch below sets it again,
    // so this order matters.
    this.choice.resetVisuOff();
    if (type !== VisualizationType.none) {
      this.infoActive = false;
    }
    if (this.isTvStreamAndNotLoggedIn(type)) {
      void this.navigation.navigateToLogin();
    } else if (this.isSelectedVisuDistinct(type)) {
      // A second press on the same kind switches it off: twitch while twitch is selected gives
      // none, and the stored mark keeps later automatic choices at none. Standing before the
      // access check, this also lets a limited stream be switched off.
      this.tv.toggleOffShowTv();
      this.selectedVisualizationType$.next(VisualizationType.none);
      this.choice.setVisuOff();
    } else if (this.isThereLimitedAccessToStream(type)) {
      this.checkAccessToRestrictedStreams();
    } else {
      this.tv.toggleOnShowTv();
      this.selectedVisualizationType$.next(type);
    }
  }

  toggleInfoActive(): void {
    this.infoActive = !this.infoActive;
  }

  toggleDisplayingAbiosStats(selected: VisualizationType): void {
    if (selected === VisualizationType.twitch) {
      // Beside Twitch the statistics are an extra, so the main choice stays untouched.
      this.forceShowAbiosStats = !this.forceShowAbiosStats;
    } else if (selected !== VisualizationType.statscore && this.forceShowAbiosStats) {
      this.forceShowAbiosStats = false;
    } else if (selected === VisualizationType.statscore && this.forceShowAbiosStream) {
      // The stream beside them stays.
      this.forceShowAbiosStats = this.forceShowAbiosStream = false;
      // Both flags are down by now, since Twitch moves from the side into the main place and would
      // otherwise be wanted twice.
      this.toggleShowTvTwitch(VisualizationType.twitch);
    } else {
      this.forceShowAbiosStats = false;
      this.toggleShowTvTwitch(
        selected === VisualizationType.statscore ? VisualizationType.none : VisualizationType.statscore,
      );
    }
  }

  toggleDisplayingAbiosTwitch(selected: VisualizationType): void {
    // Checked before any flag changes, so a refused press leaves the screen as it was.
    if (this.isThereLimitedAccessToStream(VisualizationType.twitch)) {
      this.checkAccessToRestrictedStreams();
    } else if (selected === VisualizationType.statscore) {
      this.forceShowAbiosStream = !this.forceShowAbiosStream;
    } else if (selected !== VisualizationType.twitch && this.forceShowAbiosStream) {
      this.forceShowAbiosStream = false;
    } else {
      this.forceShowAbiosStream = false;
      this.toggleShowTvTwitch(
        selected === VisualizationType.twitch ? VisualizationType.none : VisualizationType.twitch,
      );
    }
  }

  /** Leads to the sign-in, or tells which documents are missing. */
  checkAccessToRestrictedStreams(): void {
    // One value is enough: without take(1) a later change of the mark could bring up the prompt
    // again.
    this.isFromEsport$.pipe(take(1)).subscribe((isFromEsport) => {
      const extras: ModalExtras = isFromEsport ? { queryParamsHandling: 'preserve' } : {};
      if (!this.access.isLoggedIn) {
        void this.navigation.navigateToLogin(extras);
      } else if (!this.access.userVerified) {
        this.redirectionQueue.addToQueue('restricted-streams', 'modal', {}, extras);
      }
    });
  }

  isTvStreamAndNotLoggedIn(type: VisualizationType): boolean {
    return TV_STREAM_REQUIRES_LOGGED_IN_USER.includes(type) && !this.access.isLoggedIn;
  }

  /** In some countries only verified users may watch. */
  isThereLimitedAccessToStream(type: VisualizationType): boolean {
    // Being verified counts only together with a session. With a limitation, a signed-in but
    // unverified user gets true for youtube and false for statscore, which isn't in STREAMS.
    const isVerified = this.access.isLoggedIn && this.access.userVerified;
    return !isVerified && this.access.userHasLimitation && STREAMS.includes(type);
  }

  /** Whether this kind is on the screen. */
  isSelectedVisuDistinct(type: VisualizationType): boolean {
    return this.selectedVisualizationType$.value === type;
  }
}
