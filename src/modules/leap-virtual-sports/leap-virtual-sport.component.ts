/*
 * Finds the sport that the route names in the list of LeapService, and lets its height, back
 * button, body classes and launch follow from that one signal. An effect starts the game, on two
 * screens through LeapTopDisplay or on this one through updateLeap(); the address comes back in
 * leap.iframe and reaches the template through `addresses`. Messages from the game arrive in
 * onMessage(), and answers and balance changes go out through tellGame(). When the sport changes
 * or the page goes, the effect's cleanup takes back the classes and ends the play on two screens.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  linkedSignal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { UserInfo } from '@modules/shared/models/user-info';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { StripHtmlPipe } from '@modules/shared/pipes/strip-html.pipe';
import { IframeCommunicatorDirective } from '@modules/shared/widgets/iframe-communicator.directive';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map, of, skip, switchMap, timer } from 'rxjs';
import { isTallTerminal } from './is-tall-terminal';
import { LeapBackButtonComponent } from './leap-back-button.component';
import { LeapGameStateComponent } from './leap-game-state.component';
import { LeapTopDisplay } from './leap-top-display';
import { LeapService } from './leap.service';

/** In pixels, for a game whose entry names no height. */
const HEIGHT = 2000;
/** The games of this provider have no way back of their own. They get one once they have had time to load. */
const PROVIDER_WITHOUT_WAY_BACK = 'goldenRace';
const BACK_BUTTON_DELAY = 2000;

/** One virtual sport: the provider's page, which may ask for its size, set its height and lead back to the list. */
@Component({
  selector: 'leap-virtual-sport',
  imports: [IframeCommunicatorDirective, LeapBackButtonComponent, LeapGameStateComponent, SafeUrlPipe, StripHtmlPipe],
  templateUrl: './leap-virtual-sport.component.html',
  styleUrl: './leap-virtual-sport.component.scss',
  providers: [LeapTopDisplay],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeapVirtualSportComponent {
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly document = inject(DOCUMENT);
  private readonly user = inject(UserQueries);
  private readonly topDisplay = inject(LeapTopDisplay);
  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly leap = inject(LeapService);
  protected readonly isMobile = inject(MobileGuardService).isMobile;
  protected readonly list = '/br/esportes-virtuais';

  private readonly walletId = toSignal(
    this.route.paramMap.pipe(map((params) => Number(params.get('virtualSportWalletId')))),
  );
  /** The lottery has an address of its own, which names it by its id. */
  private readonly id: unknown = this.route.snapshot.data['id'];
  /**
   * Undefined until the list is there, or when nothing in it matches. An id in the route's data
   * wins over the wallet id in the address.
   */
  protected readonly sport = computed(() =>
    this.leap
      .virtualSportsList()
      ?.find(({ id, walletId }) => (this.id ? id === this.id : walletId === this.walletId())),
  );

  /** As a list, it gives each address a frame of its own: else the back button would step through them. */
  protected readonly addresses = computed(() => [this.leap.iframe() ?? []].flat());
  /**
   * The game may overwrite this through resize(), but only until the sport changes: then the
   * entry's height counts again. A height that is missing or 0 gives 2000.
   */
  protected readonly height = linkedSignal(() => this.sport()?.height || HEIGHT);
  /**
   * switchMap drops the timer of the game before, so its button can't turn up over the next one.
   * An id that contains 'goldenRace' gets the button after 2 seconds, others get none.
   */
  protected readonly showBackButton = toSignal(
    toObservable(this.sport).pipe(
      switchMap((sport) =>
        sport?.id.includes(PROVIDER_WITHOUT_WAY_BACK) ? timer(BACK_BUTTON_DELAY).pipe(map(() => true)) : of(false),
      ),
    ),
  );
  /**
   * Empty text leaves LeapGameStateComponent to the operator's own words.
   */
  protected readonly blockedText = toSignal(
    this.user
      .getUserInfoData()
      .pipe(
        map((info) =>
          info && needsDocuments(info)
            ? 'Os Esportes Virtuais estão temporariamente bloqueados. Por favor, verifique a sua conta enviando documento de identidade e comprovante de endereço acessando a seção Minha Conta – Meus Documentos.'
            : '',
        ),
      ),
    { initialValue: '' },
  );

  constructor() {
    effect((onCleanup) => {
      const sport = this.sport();
      if (sport) {
        // classList.add throws on an empty name and on one with a space, hence the split and the
        // filter: ' vs  dark ' gives 'vs' and 'dark'. An entry without classes gets 'vs'.
        const classes = (sport.cssClass || 'vs').split(/\s+/).filter(Boolean);
        this.document.body.classList.add(...classes);
        this.leap.sendUpdateCssClassMessage(classes.join(' '), true);
        // Runs before the effect's next run and when the component goes. It holds the list of its
        // own run, so it removes the former sport's classes, not the new one's.
        onCleanup(() => {
          this.document.body.classList.remove(...classes);
          this.leap.sendUpdateCssClassMessage(classes.join(' '), false);
        });
      }
      const game = sport && { walletId: sport.walletId, isMobile: this.isMobile || isTallTerminal() };
      if (game && sport.doubleScreen && this.topDisplay.isThere()) {
        // Signals that play() reads must not become dependencies of this effect: a change in one
        // would end the play and start the game anew.
        const playing = untracked(() => this.topDisplay.play(game, (message) => this.tellGame(message)));
        onCleanup(() => playing.unsubscribe());
      } else {
        // Without a sport this passes undefined, so that the game before doesn't stay.
        untracked(() => this.leap.updateLeap(game));
      }
    });
    // The branch for one screen has no cleanup of its own, so leaving the page clears the game
    // here.
    inject(DestroyRef).onDestroy(() => this.leap.updateLeap());

    // The game itself asks for the balance that it begins with.
    this.user.balance.pipe(skip(1), takeUntilDestroyed()).subscribe((balance) => {
      if (balance !== null) {
        // This goes out as JSON text, while the answers in onMessage() are plain objects.
        this.tellGame(JSON.stringify({ type: 'balanceChanged', content: { balance } }));
      }
    });
  }

  protected onMessage(message: unknown): void {
    // A message that is no object leaves `action` undefined, and no case applies.
    const { action, target, value } = isObject(message) ? message : {};
    const frame = this.frame()!.nativeElement;
    switch (action) {
      case 'CLICK':
        if (target === 'LOGO-BACKBUTTON') {
          this.navigateToVirtualSports();
        }
        break;
      case 'game.goto.home':
        this.navigateToVirtualSports();
        break;
      case 'game.get.innerheight':
        this.tellGame({ action: 'game.innerheight', value: window.innerHeight });
        break;
      case 'game.get.clientheight':
        this.tellGame({ action: 'game.clientheight', value: frame.offsetHeight });
        break;
      case 'game.get.clientrect':
        this.tellGame({ action: 'game.clientrect', value: frame.getBoundingClientRect().toJSON() });
        break;
      case 'game.resize.height':
        // parseInt takes 1200 as well as '1200px'; text without a leading number becomes NaN,
        // which resize() ignores.
        this.resize(Number.parseInt(String(value)));
        break;
    }
  }

  private navigateToVirtualSports(): void {
    void this.router.navigateByUrl(this.list);
  }

  private resize(height: number): void {
    // False for NaN, 0 and negative numbers, so the height stays as it was.
    if (height > 0) {
      this.height.set(height);
    }
  }

  /** A game's address may have led it on to another host. */
  private tellGame(message: unknown): void {
    // With no frame on the page the message is dropped, not kept for later.
    this.frame()?.nativeElement.contentWindow?.postMessage(message, '*');
  }
}

/** British players verify their account first. */
function needsDocuments(info: UserInfo): boolean {
  const { country, verified, ukgc_restricted_player: isRestricted, verification_time_exceeded: isLate } = info;
  const mayPlay = (verified === undefined && !isRestricted) || (verified === false && isLate !== undefined);
  return country === 'GB' && !mayPlay;
}
