import italicExtended from '@fontsource-variable/open-sans/files/open-sans-latin-ext-wght-italic.woff2';
import uprightExtended from '@fontsource-variable/open-sans/files/open-sans-latin-ext-wght-normal.woff2';
import italic from '@fontsource-variable/open-sans/files/open-sans-latin-wght-italic.woff2';
import upright from '@fontsource-variable/open-sans/files/open-sans-latin-wght-normal.woff2';
import { COUPON_FONT } from './coupon-text';

/** What browsers look up in the first files; all other letters are in those for names from elsewhere. */
const LATIN = 'U+0000-00FF,U+0131,U+0152-0153,U+02BB-02BC,U+02C6,U+02DA,U+02DC,U+2000-206F,U+20AC,U+2122,U+2212,U+FEFF';
const LATIN_EXTENDED = 'U+0100-0130,U+0132-0151,U+0154-02BA,U+1E00-1EFF,U+20A0-20AB,U+20AD-20C0';

const FACES = [
  [upright, 'normal', LATIN],
  [italic, 'italic', LATIN],
  [uprightExtended, 'normal', LATIN_EXTENDED],
  [italicExtended, 'italic', LATIN_EXTENDED],
] as const;

let loaded: Promise<unknown> | undefined;

/** A canvas doesn't wait for fonts: whatever is drawn before has the letters of another one, and their widths. */
export function loadCouponFont(): Promise<unknown> {
  return (loaded ??= loadFaces().catch((error: unknown) => {
    loaded = undefined;
    throw error;
  }));
}

function loadFaces(): Promise<unknown> {
  return Promise.all(
    FACES.map(([file, style, unicodeRange]) => {
      const source = `url("${new URL(file, document.baseURI).href}")`;
      const face = new FontFace(COUPON_FONT, source, { style, weight: '300 800', unicodeRange });
      document.fonts.add(face);
      return face.load();
    }),
  );
}
