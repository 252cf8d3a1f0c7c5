import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TopDisplayAction } from '@modules/core/api/terminal/top-display/top-display-action';
import { TopDisplayService } from '@modules/core/api/terminal/top-display/top-display.service';
import { LeapBackButtonComponent } from '@modules/leap-virtual-sports/leap-back-button.component';
import { LeapGameStateComponent } from '@modules/leap-virtual-sports/leap-game-state.component';
import { LeapService } from '@modules/leap-virtual-sports/leap.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { ResultModalComponent } from '@modules/shared/modal/result-modal.component';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { IframeCommunicatorDirective } from '@modules/shared/widgets/iframe-communicator.directive';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map } from 'rxjs';
import { VirtualGameCards } from './virtual-game-cards';

/** A card game, over the whole page. */
@Component({
  selector: 'virtual-game-cards-outlet',
  imports: [
    IframeCommunicatorDirective,
    LeapBackButtonComponent,
    LeapGameStateComponent,
    ResultModalComponent,
    SafeUrlPipe,
  ],
  template: `
    <div class="vr-cards-iframe is-fullscreen">
      <leap-back-button link="/br/jogos" />
      @for (address of addresses(); track address) {
        <iframe
          class="iframe-container fullscreen {{ card()?.iframeCssClass }}"
          scrolling="yes"
          allow="autoplay"
          allowfullscreen
          [title]="card()?.name ?? 'Jogo'"
          [src]="address | safeUrl"
          (iframeCommunicator)="onMessage($event)"
        ></iframe>
      }
      <leap-game-state />
    </div>
    <result-modal (closed)="isRefusalOpen.set(false)" />
  `,
  styleUrl: './virtual-game-cards-game-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualGameCardsGamePageComponent {
  private readonly leap = inject(LeapService);
  private readonly location = inject(Location);
  private readonly navigation = inject(NavigationService);
  private readonly dialogs = inject(ModalOutletService);
  private readonly isLoggedIn = inject(UserQueries).isLoggedIn;
  private readonly cards = inject(VirtualGameCards).cards;
  private readonly refusal = viewChild.required(ResultModalComponent);

  private readonly walletId = toSignal(
    inject(ActivatedRoute).paramMap.pipe(map((params) => Number(params.get('virtualGameCardsWalletId')))),
    { requireSync: true },
  );
  protected readonly card = computed(() => this.cards()?.find(({ walletId }) => walletId === this.walletId()));
  /** No game shows beside the reason why the last one was refused. */
  protected readonly isRefusalOpen = signal(false);
  /** As a list, it gives each address a frame of its own: else the back button would step through them. */
  protected readonly addresses = computed(() => (this.isRefusalOpen() ? [] : [this.leap.iframe() ?? []].flat()));

  constructor() {
    const { isMobile } = inject(MobileGuardService);
    effect(() => {
      const walletId = this.walletId();
      untracked(() => this.leap.updateLeap({ walletId, isMobile }));
    });
    inject(DestroyRef).onDestroy(() => this.leap.updateLeap());
    const topDisplay = inject(TopDisplayService);
    const isDisplayReady = toSignal(topDisplay.getMainDisplayInitialized(), { equal: () => false });
    effect((onCleanup) => {
      // A second screen that begins anew has to be told once more.
      isDisplayReady();
      const iframeSrc = this.leap.iframeTop();
      if (iframeSrc) {
        topDisplay.sendAction(TopDisplayAction.IFRAME_SRC, { iframeSrc });
        onCleanup(() => topDisplay.closeVisualizationOnTopDisplay());
      }
    });
    effect(() => {
      const { status, error } = this.leap.errorMessage() ?? {};
      if (status === 403 && !this.isLoggedIn.value) {
        // After the end of a session, the user is asked to sign in already.
        if (!this.dialogs.isPageCovered()) {
          void this.navigation.navigateToLogin();
        }
      } else if (status === 406 && error?.status === 'casino_game_blocked' && error.errorMessage) {
        this.isRefusalOpen.set(true);
        this.refusal().error(error.errorMessage, 'Erro no Cartão do Jogo');
      }
    });
  }

  protected onMessage(message: unknown): void {
    if (isObject(message) && message['action'] === 'CLICK' && message['target'] === 'LOGO-BACKBUTTON') {
      this.location.back();
    }
  }
}
