import type { CodeReader } from './read-codes';

export async function loadQrReader(): Promise<CodeReader> {
  const { default: jsQR } = await import('jsqr');
  return {
    // Enough for a code that fills half of the picture.
    maxWidth: 640,
    read: ({ data, width, height }) => jsQR(data, width, height, { inversionAttempts: 'dontInvert' })?.data,
  };
}
