import { ValueEncryptionService } from './value-encryption.service';

describe('an encoded value', () => {
  const encryption = new ValueEncryptionService();

  it('has the form that printed codes have', () => {
    expect(encryption.encode('abcde', '12')).toBe(String.fromCharCode(97 + 49, 98 + 50, 99 + 49, 100 + 50, 101 + 49));
    expect(encryption.encode('a', 'bcd')).toBe(String.fromCharCode(97 + 98));
  });

  it.each(['marina senha', '', '\uffff\ud83d\ude00 ção'])('"%s" is read back', (text) => {
    const encoded = encryption.encode(text, '\ufff01');
    expect(encoded).toHaveLength(text.length);
    expect(encryption.decode(encoded, '\ufff01')).toBe(text);
  });

  it('never comes about without a key, readable for everybody', () => {
    expect(() => encryption.encode('senha', '')).toThrow();
    expect(() => encryption.decode('senha', '')).toThrow();
  });
});
