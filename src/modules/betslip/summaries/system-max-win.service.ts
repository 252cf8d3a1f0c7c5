import { Injectable } from '@angular/core';

/** Each summary of a system has its own. */
@Injectable()
export class SystemMaxWinService {
  /** The stake of each combination with which all of them together win the given sum. */
  calculateStake(_odds: readonly number[], _maximumWin: number): number {
    return 0;
  }
}
