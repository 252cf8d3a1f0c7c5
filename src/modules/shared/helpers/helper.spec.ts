import { Helper } from './helper';

describe('Helper', () => {
  it.each([
    ['Grêmio(RS)', 'gremiors'],
    ['Copa:--América', 'copa-america'],
    ['A---B', 'a-b'],
    ['ao vivo', 'ao vivo'],
    ['Śląsk Wrocław / Straße Ærø İzmir', 'slask wroclaw / strasse aero izmir'],
    ['Київ', 'київ'],
  ])('turns the label "%s" into "%s"', (label, slug) => {
    expect(Helper.stringToUrl(label)).toBe(slug);
  });

  it('counts from the start that is given', () => {
    expect(Helper.createfilledArray(3, 1)).toEqual([1, 2, 3]);
    expect(Helper.createfilledArray(0)).toEqual([]);
  });
});
