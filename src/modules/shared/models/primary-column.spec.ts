/*
 * Feeds three entries, one of them null, and expects two columns and one logged error.
 */
import { PrimaryColumnJson } from './offer-json';
import { PrimaryColumn } from './primary-column';

it('primary columns have their captions by number, and a malformed one costs no other', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const json = { primary_column_id: 3, sports_group_id: 1, name: 'Total', has_line: true };
  const list = [
    null as unknown as PrimaryColumnJson,
    { ...json, columns: { 10: '+', 9: '', 2: '−' }, position: 0 },
    json,
  ];
  // Integer keys are enumerated in ascending order, so 10, 9, 2 give the captions of 2, 9, 10;
  // position 0 counts as none.
  expect(PrimaryColumn.fromJsonArray(list)).toMatchObject([
    { id: 3, sportsGroupId: 1, columns: ['−', '', '+'], position: 999999 },
    { columns: [] },
  ]);
  expect(log).toHaveBeenCalledOnce();
});
