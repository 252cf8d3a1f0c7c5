/*
 * Offers two ways to play, each with a heading, a text and a link to a sibling route. The sections
 * are drawn from one array, so a further mode needs only an entry there and a route for its link.
 * The route to this page lets visitors in only where the free game is enabled.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { BetOnActionService } from './bet-on-action.service';

/** The choice between the game for money and the free one. */
@Component({
  selector: 'bet-on-action-mode',
  imports: [RouterLink, ZvkIconComponent],
  template: `
    @if (isAvailable()) {
      <img src="/images/vip-club-krjackpot.svg" alt="" />
      @for (mode of modes; track mode.link) {
        <section class="sb-text">
          <h2><zvk-icon name="coupon" /> {{ mode.heading }}</h2>
          <p>{{ mode.text }}</p>
          <a class="btn btn--big btn--quiet" [routerLink]="mode.link">Jogue agora</a>
        </section>
      }
    }
  `,
  styles: `
    img {
      display: block;
      width: 100%;
      height: 112px;
      object-fit: contain;
    }
    h2 {
      display: flex;
      align-items: center;
      gap: var(--kv-s2);
    }
    .btn {
      display: block;
      margin-top: var(--kv-s4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetOnActionModeComponent {
  /**
   * Undefined until the country is known: the page stays empty during that time, and also where
   * the game is withheld.
   */
  protected readonly isAvailable = toSignal(inject(BetOnActionService).isAvailable$);
  protected readonly modes = [
    {
      heading: 'Jogue por dinheiro real',
      text: 'Prepare your bets and add extra stake to hit the Jackpot!',
      link: '/br/bet-on-action/real',
    },
    {
      heading: 'Play for free',
      text: 'You can PLAY absolutely for free here! Place your bets and pick up a bonus!',
      link: '/br/bet-on-action/free-to-play',
    },
  ];
}
