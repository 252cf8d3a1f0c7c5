/*
 * Turns a column's captions into spoken names, one for each odds button. Captions "1" and "2"
 * become the participants' names; others are joined with the match, so "X" reads "Empate" and then
 * the match.
 */
import { MarketApi2 } from '@modules/shared/models/market-api2';
import { MatchApi2 } from '@modules/shared/models/match-api2';
import { PrimaryColumn } from '@modules/shared/models/primary-column';
import { ParticipantsPipe } from '@modules/shared/pipes/participants.pipe';
import { hasVersusColumn } from './has-versus-column';

/** Whose odds stand at each place, for those who hear a button without the caption above it. */
export function namePlaces(
  { participants }: Pick<MatchApi2, 'participants'>,
  { line }: Partial<Pick<MarketApi2, 'line'>>,
  column: Pick<PrimaryColumn, 'columns' | 'hasLine'>,
): readonly string[] {
  const { home, away } = participants;
  const match = new ParticipantsPipe().transform(participants);
  // With "vs" only the outer captions count: "1", "", "2" gives "1" and "2". With a line the first
  // caption is skipped.
  const captions = hasVersusColumn(column)
    ? [column.columns[0], column.columns.at(-1)]
    : column.columns.slice(column.hasLine ? 1 : 0);
  return captions.map((caption = '') => {
    // Without an away participant, "2" is treated as an ordinary caption.
    if (caption === '1' || (caption === '2' && away)) {
      return caption === '1' ? home : away;
    }
    const name = caption === 'X' ? 'Empate' : caption;
    return [column.hasLine ? `${name} ${line}` : name, match].join(', ');
  });
}
