import { finalize, MonoTypeOperatorFunction, shareReplay } from 'rxjs';

/**
 * For each request that moves the user's money: it goes on when its screen is left. The balance tells what became of the
 * money: when the caller stops waiting, and once more when the answer comes only after that.
 */
export function asMoneyRequest<Answer>(showBalance: () => void): MonoTypeOperatorFunction<Answer> {
  const thenShow = finalize<Answer>(showBalance);
  return (request$) => request$.pipe(thenShow, shareReplay(1), thenShow);
}
