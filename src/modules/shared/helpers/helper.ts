/** Letters that Unicode does not decompose into a plain letter and an accent. */
const undecomposable: Readonly<Record<string, string>> = {
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  ø: 'o',
  ł: 'l',
  đ: 'd',
  ð: 'd',
  þ: 'th',
  ı: 'i',
};

function removeAccents(lowerCase: string): string {
  return lowerCase
    .normalize('NFD')
    .replace(/(\p{Script=Latin})[\u0300-\u036f]+/gu, '$1')
    .replace(/[ßæœøłđðþı]/g, (letter) => undecomposable[letter] ?? letter)
    .normalize('NFC');
}

/** Without brackets and accents, in lower case, with single hyphens. */
export function slug(label: string): string {
  const lowerCase = label.toLowerCase();
  const plain = /[\u0080-\uffff]/.test(lowerCase) ? removeAccents(lowerCase) : lowerCase;
  return plain.replace(/[()]/g, '').replace(/-{2,}/g, '-');
}

const LETTERS_AND_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

export class Helper {
  /** The form in which a label stands in an address: "Grêmio(RS)" → "gremiors". Blanks stay. */
  static stringToUrl(label: string): string {
    return slug(label).replace(/:-+/g, '-');
  }

  static randomString(length: number, alphabet = LETTERS_AND_DIGITS): string {
    return Array.from({ length }, () => alphabet[Helper.generateRandomInteger(0, alphabet.length - 1)]).join('');
  }

  /** Shuffles the list itself. */
  static shuffleArray<T>(list: T[]): T[] {
    for (let last = list.length - 1; last > 0; last--) {
      const drawn = Helper.generateRandomInteger(0, last);
      [list[last], list[drawn]] = [list[drawn]!, list[last]!];
    }
    return list;
  }

  /** The `count` whole numbers from `start` on. */
  static createfilledArray(count: number, start = 0): number[] {
    return Array.from({ length: count }, (_, index) => start + index);
  }

  /** A whole number from `minimum` to `maximum`, both possible. */
  static generateRandomInteger(minimum: number, maximum: number): number {
    return minimum + Math.floor(Math.random() * (maximum - minimum + 1));
  }
}
