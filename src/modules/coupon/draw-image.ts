import { ANSWER_LIMIT } from '@modules/shared/helpers/answer-limit';

/** Gives nothing when there is no such picture, or when it doesn't come. */
export async function loadImage(address: string): Promise<HTMLImageElement | undefined> {
  const image = new Image();
  // Else nobody may read the canvas that it is drawn on.
  image.crossOrigin = 'anonymous';
  image.src = address;
  const tooLate = new Promise((_, fail) => setTimeout(fail, ANSWER_LIMIT));
  try {
    await Promise.race([image.decode(), tooLate]);
    return image;
  } catch {
    return undefined;
  }
}

/** At its own size. */
export function drawImage(image: HTMLImageElement): HTMLCanvasElement {
  const picture = document.createElement('canvas');
  picture.width = image.naturalWidth;
  picture.height = image.naturalHeight;
  picture.getContext('2d')!.drawImage(image, 0, 0);
  return picture;
}
