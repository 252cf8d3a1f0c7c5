import { phoneBridge } from '@modules/shared/phone-bridge/phone-bridge';

const CHUNKS_A_WRITE = 10;

type ReportPercent = (percent: number) => void;
export type Chunk = Uint8Array<ArrayBuffer>;

/** The body in the pieces in which it arrives. The share is known only when the answer names its length. */
export async function readBlobFromResponse({ body, headers }: Response, report: ReportPercent): Promise<Chunk[]> {
  const length = Number(headers.get('content-length'));
  const chunks: Chunk[] = [];
  let received = 0;
  const reader = body?.getReader();
  for (let part = await reader?.read(); part && !part.done; part = await reader?.read()) {
    chunks.push(part.value);
    received += part.value.length;
    report(length ? Math.round((received / length) * 100) : 0);
  }
  return chunks;
}

/** Puts the chunks, a few at a time, into a file in the app's private folder. */
export async function writeToFile(
  fileName: string,
  chunks: readonly Chunk[],
  report: ReportPercent,
  signal: AbortSignal,
): Promise<void> {
  const directory = await phoneBridge()?.files?.privateDirectory();
  const file = await directory?.getFile(fileName);
  const writer = await file?.createWriter();
  if (!writer) {
    throw new Error('Este aparelho não guarda arquivos.');
  }
  for (let written = 0; written < chunks.length; written += CHUNKS_A_WRITE) {
    signal.throwIfAborted();
    report(Math.round((written / chunks.length) * 100));
    await writer.write(new Blob(chunks.slice(written, written + CHUNKS_A_WRITE)));
  }
}

/** Hands the file over to the phone. */
export async function installPackage(fileName: string): Promise<void> {
  const installer = phoneBridge()?.packageInstaller;
  if (!installer) {
    throw new Error('Este aparelho não instala aplicativos.');
  }
  await installer.install(fileName);
}
