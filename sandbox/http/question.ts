import { FastifyRequest, RouteShorthandOptions } from 'fastify';
import { isMatchId } from '../world';
import { refuse } from './refusals';

export type Query = Readonly<Record<string, string | undefined>>;

/** What an address may be asked. */
interface Question {
  /** Query keys beside "lang". */
  readonly keys?: readonly string[];
  /** Those of them whose ids have to stand in the order of their texts, so that equal questions have equal addresses. */
  readonly sorted?: readonly string[];
  /** The answer is the same in all languages; then none may be named. */
  readonly hasNoLanguage?: boolean;
}

const longestAddress = 8000;

/** Route options that refuse what the real offer would refuse, with the reason in the answer and in the log. */
export function asks(question: Question = {}): RouteShorthandOptions {
  return {
    preHandler: async (request) => {
      const fault = faultOf(request, question);
      if (fault) {
        console.warn(`Refused: ${request.method} ${request.url.slice(0, 300)}: ${fault}`);
        refuse(fault);
      }
    },
  };
}

export function listOf(value: string | undefined): string[] {
  return value ? value.split(',') : [];
}

function faultOf({ url, headers, params, query }: FastifyRequest, question: Question): string | undefined {
  const values = query as Query;
  const { keys = [], sorted = [], hasNoLanguage = false } = question;
  const known = hasNoLanguage ? keys : ['lang', ...keys];
  const matchIds = [...listOf(values['matches_ids']), ...((params as Query)['matchId'] ?? '').split('/', 1)].filter(
    Boolean,
  );
  const unknown = Object.keys(values).find((key) => !known.includes(key));
  const unsorted = sorted.find((key) => !isSorted(listOf(values[key])));
  const nameless = matchIds.find((id) => !isMatchId(id));
  return [
    url.length > longestAddress && `The address has ${url.length} characters.`,
    !headers['device'] && 'The header "device" is missing.',
    !hasNoLanguage && (!values['lang'] || !headers['content-language']) && 'No language is named.',
    unknown && `Nobody knows the query key "${unknown}".`,
    unsorted && `The ids in "${unsorted}" are not sorted.`,
    nameless && `The match id "${nameless}" has no prefix.`,
  ].find((fault) => typeof fault === 'string' && fault !== '') as string | undefined;
}

function isSorted(ids: readonly string[]): boolean {
  return ids.every((id, index) => index === 0 || (ids[index - 1] as string) <= id);
}
