import { animationFrames, defer, exhaustMap, filter, from, map, Observable, switchMap, throttleTime } from 'rxjs';

/** The camera's picture is looked at this often: reading it keeps a small phone busy for a while. */
const SAMPLE_TIME = 120;
/** A code that fills half of the picture is read at this width, and larger pictures cost much more time. */
const MAX_WIDTH = 640;

/** The QR codes that a playing video shows, each as often as it is seen. The reader loads with the first listener. */
export function readQrCodes(video: HTMLVideoElement): Observable<string> {
  return defer(() => from(import('jsqr'))).pipe(
    switchMap(({ default: jsQR }) => {
      const context = new OffscreenCanvas(1, 1).getContext('2d', { willReadFrequently: true });
      return animationFrames().pipe(
        throttleTime(SAMPLE_TIME),
        filter(() => video.videoWidth > 0),
        map(() => takePicture(video, context)),
        exhaustMap((picture) => {
          const code =
            picture && jsQR(picture.data, picture.width, picture.height, { inversionAttempts: 'dontInvert' });
          return code?.data ? [code.data] : [];
        }),
      );
    }),
  );
}

function takePicture(
  video: HTMLVideoElement,
  context: OffscreenCanvasRenderingContext2D | null,
): ImageData | undefined {
  const scale = Math.min(1, MAX_WIDTH / video.videoWidth);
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
