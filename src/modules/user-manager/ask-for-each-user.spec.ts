/*
 * Feeds askForEachUser from a sign-in subject and a request answered by hand, with two readers on
 * one result, and counts the requests.
 */
import { BehaviorSubject, Subject } from 'rxjs';
import { askForEachUser } from './ask-for-each-user';

it('asks once for each user, and for nobody when no page reads the answer', () => {
  const isLoggedIn = new BehaviorSubject<boolean | undefined>(true);
  // Gives nothing on subscription, so the time between question and answer can be seen.
  const answer$ = new Subject<string>();
  const request = vi.fn(() => answer$);
  const seen: (string | undefined)[] = [];
  const game$ = askForEachUser({ isLoggedIn }, request);
  const readers = [game$.subscribe((game) => seen.push(game)), game$.subscribe()];

  answer$.next("marina's");
  isLoggedIn.next(false);
  expect(seen).toEqual([undefined, "marina's", undefined]);
  expect(request).toHaveBeenCalledTimes(2);

  readers.forEach((reader) => reader.unsubscribe());
  isLoggedIn.next(true);
  expect(request).toHaveBeenCalledTimes(2);
});
