interface Pair {
  readonly picture: string;
  /** So much of the screen differs, between 0 and 1. */
  readonly share: number;
}

/**
 * Runs in the browser. Lays two pictures side by side, with a red mark between them wherever they differ. They are
 * compared by small squares, so that a figure that has changed counts little, and a part that is missing much.
 */
export async function layTogether(pictures: readonly string[]): Promise<Pair> {
  const SQUARE = 8;
  const GAP = 20;
  /** A square differs where more than so many of its pixels do, each by more than so much. */
  const PIXELS = 6;
  const DIFFERENCE = 60;

  const images = pictures.map((picture) => Object.assign(new Image(), { src: `data:image/png;base64,${picture}` }));
  await Promise.all(images.map((image) => image.decode()));
  const { width, height } = images[0]!;
  const canvas = Object.assign(document.createElement('canvas'), { width: 2 * width + GAP, height });
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  images.forEach((image, index) => context.drawImage(image, index * (width + GAP), 0));
  const [before, after] = images.map((_, index) => context.getImageData(index * (width + GAP), 0, width, height).data);

  const columns = Math.ceil(width / SQUARE);
  const changes = new Uint8Array(columns * Math.ceil(height / SQUARE));
  for (let pixel = 0; pixel < width * height; pixel++) {
    const at = 4 * pixel;
    const difference = [at, at + 1, at + 2].reduce((sum, i) => sum + Math.abs(before![i]! - after![i]!), 0);
    if (difference > DIFFERENCE) {
      changes[columns * Math.floor(pixel / width / SQUARE) + Math.floor((pixel % width) / SQUARE)]!++;
    }
  }

  context.fillStyle = 'red';
  const squares = Array.from(changes.keys()).filter((square) => changes[square]! > PIXELS);
  squares.forEach((square) =>
    context.fillRect(width + GAP / 4, SQUARE * Math.floor(square / columns), GAP / 2, SQUARE),
  );
  return { picture: canvas.toDataURL().split(',')[1]!, share: squares.length / changes.length };
}
