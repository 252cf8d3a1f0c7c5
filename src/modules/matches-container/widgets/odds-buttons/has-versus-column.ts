import { PrimaryColumn } from '@modules/shared/models/primary-column';

/** Whether two odds stand apart, with "vs" where a draw would be. */
export function hasVersusColumn({ columns, hasLine }: Pick<PrimaryColumn, 'columns' | 'hasLine'>): boolean {
  return !hasLine && (columns.length === 2 || columns[1] === '');
}
