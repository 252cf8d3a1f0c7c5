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

export class Helper {
  /** The form in which a label stands in an address: "Grêmio(RS)" → "gremiors". Blanks stay. */
  static stringToUrl(label: string): string {
    const lowerCase = label.toLowerCase();
    const plain = /[\u0080-\uffff]/.test(lowerCase) ? removeAccents(lowerCase) : lowerCase;
    return plain.replace(/[()]/g, '').replace(/-{2,}/g, '-').replace(/:-+/g, '-');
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
