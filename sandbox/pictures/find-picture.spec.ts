/*
 * Looks up pictures by address and recognises each drawing by a piece of its SVG, such as the
 * colour or the flag's id.
 */
import { findPicture } from './find-picture';

describe('findPicture', () => {
  it.each([
    ['logo.png', 'Korvano'],
    ['icons/sports/football.png', 'fill="#12151c"'],
    ['icons/sports/brazil.png', 'flag-icons-br'],
    ['countries/united-kingdom.svg', 'flag-icons-gb'],
    ['countries/atlantis.svg', 'viewBox="0 0 256 256"'],
    ['icons/white/close.svg', 'fill="#ffffff"'],
    ['icons/arrow-down-grey.png', 'fill="#5d6675"'],
  ])('draws %s', async (address, drawing) => {
    expect(await findPicture(address)).toContain(drawing);
  });

  // Plain objects inherit `constructor`, so a lookup that ignored ownership would find a function
  // here.
  it('has nothing for a name that no icon bears', async () => {
    expect(await findPicture('icons/constructor.svg')).toBeUndefined();
  });
});
