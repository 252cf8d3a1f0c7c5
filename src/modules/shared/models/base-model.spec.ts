/*
 * Checks on two record classes that a new record owns each field it was given and adds none.
 */
import { Market } from './market';
import { Match } from './match';

describe('copy-all records', () => {
  it.each([Market, Match])('%o holds exactly what was sent', (Model) => {
    // `label` sits on the prototype, so the test fails if only own fields are copied.
    const inherited = { label: '1X2' };
    const sent = Object.assign(Object.create(inherited) as object, { id: 7, line: null, unknownToTheApp: [1] });
    expect({ ...new Model(sent) }).toEqual({ id: 7, label: '1X2', line: null, unknownToTheApp: [1] });
    expect(Object.keys(new Model())).toEqual([]);
  });
});
