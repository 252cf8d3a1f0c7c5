import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { WebsocketService } from '@modules/core/api/classic/websocket.service';
import { everyMinute } from './every-minute';
import { TvClockComponent } from './tv-clock.component';

/** In pixels: what the screens are drawn for. */
const DRAWN_WIDTH = 1920;

/**
 * The frame of every page on a shop's screen, as large as the screen: a head that ends in the clock, the page itself,
 * and results below it.
 *
 *     <tv-screen>
 *       <h1 tvHeader class="header-live">ao vivo</h1>
 *       <section class="main-screen">…</section>
 *       <footer><tv-information-bar class="tv-information-bar" /></footer>
 *     </tv-screen>
 */
@Component({
  selector: 'tv-screen',
  imports: [TvClockComponent],
  template: `
    <div class="wrapper">
      <header>
        <ng-content select="[tvHeader]" />
        <div class="header-logo" tv-clock></div>
      </header>
      <main>
        <ng-content />
        <div class="gradient-top"></div>
        <div class="gradient-bottom"></div>
      </main>
      <ng-content select="footer" />
    </div>
  `,
  host: { '[style.--tv-zoom]': 'zoom()', '(window:resize)': 'zoom.set(fitWidth())' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvScreenComponent {
  protected readonly fitWidth = (): number => window.innerWidth / DRAWN_WIDTH;
  protected readonly zoom = signal(this.fitWidth());

  constructor() {
    const socket = inject(WebsocketService);
    everyMinute(() => socket.retryNow());
  }
}
