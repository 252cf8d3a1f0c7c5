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

  it('draws both ends of a range and every letter of an alphabet', () => {
    const random = vi.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValueOnce(0.9999);
    expect([Helper.generateRandomInteger(500, 1500), Helper.generateRandomInteger(500, 1500)]).toEqual([500, 1500]);
    random.mockReturnValueOnce(0).mockReturnValueOnce(0.5).mockReturnValueOnce(0.9999);
    expect(Helper.randomString(3, 'abc')).toBe('abc');
    random.mockRestore();
  });

  it('shuffles the list itself', () => {
    const random = vi.spyOn(Math, 'random').mockReturnValue(0);
    const list = [1, 2, 3, 4];
    expect(Helper.shuffleArray(list)).toBe(list);
    expect(list).toEqual([2, 3, 4, 1]);
    random.mockRestore();
  });

  it('counts from the start that is given', () => {
    expect(Helper.createfilledArray(3, 1)).toEqual([1, 2, 3]);
    expect(Helper.createfilledArray(0)).toEqual([]);
  });
});
