import { Participants } from '@modules/shared/models/participants';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SeoPage } from './seo-page';

/** What both generations know of a match. */
export interface SeoMatch {
  readonly participants?: Participants;
  readonly sportsGroups?: readonly Pick<SportsGroup, 'label' | 'name'>[];
  readonly date: string;
}

/** The text of a label; empty for one that has none. */
export type Translate = (label: string) => string;

/** Nothing for a page that belongs to no section. */
export function getSubpageText(
  { subPage, segments, params }: SeoPage,
  match: SeoMatch | null | undefined,
  translate: Translate,
): string | undefined {
  if (!subPage) {
    return undefined;
  }
  if (segments.length >= 2) {
    // The names of the address stand before as many ids.
    return editSubpageName(segments[Math.floor(segments.length / 2) - 1] ?? '', translate);
  }
  const name = (params['name'] ?? params['text']) as string | undefined;
  if (name === undefined) {
    return editSubpageName(subPage, translate);
  }
  return editSubpageName(match ? describeMatch(match) : name, translate);
}

/** Nothing when the match has no names or no league. */
export function getMatchDescription(match: SeoMatch | null | undefined, pattern: string): string | undefined {
  const participants = match && joinParticipants(match);
  const league = match?.sportsGroups?.at(-1)?.name;
  return participants && league
    ? fillPageTextTemplate(pattern, { participants, league, date: completeMatchData(match.date) })
    : undefined;
}

export function fillPageTextTemplate(pattern: string, values: Readonly<Record<string, string>>): string {
  return Object.entries({ site: location.hostname, ...values }).reduce(
    (text, [key, value]) => text.replaceAll(`%${key}%`, () => value),
    pattern,
  );
}

/** Words of an address as a title: "real-madrid-vs-barcelona" becomes "Real Madrid - Barcelona". */
function editSubpageName(text: string, translate: Translate): string {
  const name = translate(text) || text;
  return text === 'pre-matches'
    ? capitalise(name)
    : name.replaceAll('-', ' ').split(' ').map(capitalise).join(' ').replace('Vs', '-');
}

function describeMatch(match: SeoMatch): string {
  const groups = (match.sportsGroups ?? []).map(({ label }) => label).join(' ');
  return `${groups} | ${joinParticipants(match)}`;
}

function joinParticipants({ participants: { home = '', away = '' } = { home: '', away: '' } }: SeoMatch): string {
  return away ? `${home} - ${away}` : home;
}

/** The day of the match where the user is. */
function completeMatchData(date: string): string {
  const day = new Date(date);
  return `${day.getDate()}.${String(day.getMonth() + 1).padStart(2, '0')}.${day.getFullYear()}`;
}

function capitalise(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1);
}
