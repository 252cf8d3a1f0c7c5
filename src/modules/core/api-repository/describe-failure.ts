import { readRefusal } from '@modules/shared/forms/read-refusal';
import { isRefusal } from './keep-trying';

/**
 * Why something isn't known to be done: in the server's words, or as `refused` when it has refused without any. A lost
 * answer is no refusal, for the server may have done it: `unanswered` says so, and where the user can see it.
 */
export function describeFailure(error: unknown, refused: string, unanswered: string): string {
  return readRefusal(error).error_message || (isRefusal(error) ? refused : unanswered);
}
