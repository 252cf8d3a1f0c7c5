import { Pipe, PipeTransform } from '@angular/core';
import { roundStake } from '../helpers/round-stake';

/** An amount to the cent with its currency: "10.00 BRL". */
@Pipe({ name: 'stake' })
export class StakePipe implements PipeTransform {
  transform(amount: number | null | undefined, currency: string | null | undefined): string {
    return typeof amount !== 'number' ? '' : `${roundStake(amount).toFixed(2)} ${currency ?? ''}`;
  }
}
