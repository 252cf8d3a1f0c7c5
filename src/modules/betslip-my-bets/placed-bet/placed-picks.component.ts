import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RateService } from '@modules/core/api/rate/rate.service';
import type { MyBetItem } from '@modules/shared/models/my-bet';
import { RateFormatTransformPipe } from '@modules/shared/pipes/rate-format-transform.pipe';
import { BetStateComponent } from './bet-state.component';
import { PlacedPickComponent } from './placed-pick.component';

/** Picks of a placed bet, each with the odds at which it was placed and how it stands. */
@Component({
  selector: 'placed-picks',
  imports: [BetStateComponent, PlacedPickComponent, RateFormatTransformPipe],
  template: `
    @for (item of items(); track $index) {
      <div class="betslip-bet">
        <placed-pick
          [item]="item"
          [isVirtual]="isVirtual()"
          [isLive]="isLive() && item.isLive !== false"
          [isLink]="isLink()"
          (openMatch)="openMatch.emit($event)"
        />
        <b class="betslip-bet__odds">{{ item.rate | rateFormatTransform: rateType() }}</b>
        <bet-state [status]="item.status" />
      </div>
    }
  `,
  styleUrls: ['./placed-bet.scss'],
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlacedPicksComponent {
  readonly items = input.required<readonly MyBetItem[]>();
  readonly isVirtual = input(false);
  /** Somebody bet on a live match: each pick tells whether it was this one. */
  readonly isLive = input(false);
  /** Whether the matches can be opened from here. */
  readonly isLink = input(false);
  readonly openMatch = output<number | string>();

  protected readonly rateType = toSignal(inject(RateService).type, { requireSync: true });
}
