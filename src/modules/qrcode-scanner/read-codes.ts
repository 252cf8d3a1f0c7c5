import { LateCode } from '@modules/core/loading/late-code';
import { animationFrames, filter, map, Observable, switchMap, throttleTime } from 'rxjs';

/** Finds the code on a picture. */
export interface CodeReader {
  /** Larger pictures are made so small first: they cost more time and show nothing more. */
  readonly maxWidth: number;
  read(picture: ImageData): string | undefined;
}

/** The camera's picture is looked at this often: reading it keeps a small phone busy for a while. */
const SAMPLE_TIME = 120;

/** The codes that a playing video shows, each as often as it is seen. The reader loads with the first listener. */
export function readCodes(video: HTMLVideoElement, loadReader: () => Promise<CodeReader>): Observable<string> {
  return new LateCode(loadReader).code$.pipe(
    switchMap((reader) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });
      return animationFrames().pipe(
        throttleTime(SAMPLE_TIME),
        filter(() => video.videoWidth > 0),
        map(() => {
          const picture = takePicture(video, context, reader.maxWidth);
          return picture && reader.read(picture);
        }),
        filter(Boolean),
      );
    }),
  );
}

function takePicture(
  video: HTMLVideoElement,
  context: OffscreenCanvasRenderingContext2D | null,
  maxWidth: number,
): ImageData | undefined {
  const scale = Math.min(1, maxWidth / video.videoWidth);
  const width = Math.round(video.videoWidth * scale);
  const height = Math.round(video.videoHeight * scale);
  if (!context) {
    return undefined;
  }
  context.canvas.width = width;
  context.canvas.height = height;
  context.drawImage(video, 0, 0, width, height);
  return context.getImageData(0, 0, width, height);
}
