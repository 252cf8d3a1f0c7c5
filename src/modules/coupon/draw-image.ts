/** Gives nothing when there is no such picture. */
export async function loadImage(address: string): Promise<HTMLImageElement | undefined> {
  const image = new Image();
  // Else nobody may read the canvas that it is drawn on.
  image.crossOrigin = 'anonymous';
  image.src = address;
  try {
    await image.decode();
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
