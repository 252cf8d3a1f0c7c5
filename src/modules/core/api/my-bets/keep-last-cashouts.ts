import { MyBet } from '@modules/shared/models/my-bet';
import { defer, finalize, MonoTypeOperatorFunction, Observable, tap } from 'rxjs';
import { MyBetEvent } from '../classic/websocket-messages';

/** What is told of bets while they are on their way holds over the answer, which may be older. */
export function keepLastCashouts<Answer extends MyBet | readonly MyBet[]>(
  events$: Observable<MyBetEvent>,
): MonoTypeOperatorFunction<Answer> {
  return (answer$) =>
    defer(() => {
      const last = new Map<number, MyBetEvent>();
      const listener = events$.subscribe((event) => last.set(event.betslipId, event));
      return answer$.pipe(
        tap<Answer>((answer: MyBet | readonly MyBet[]) => {
          for (const bet of Array.isArray(answer) ? answer : [answer]) {
            const event = last.get(bet.id);
            if (event) {
              bet.active = event.active;
              bet.earlyAmount = event.value;
            }
          }
        }),
        finalize(() => listener.unsubscribe()),
      );
    });
}
