import { isTrustedPackageAddress } from './package-address';
import { readBlobFromResponse, writeToFile } from './package-file';

it.each([
  ['https://packages.korvano.example/korvanocom-br.apk', true],
  ['http://packages.korvano.example/korvanocom-br.apk', false],
  ['https://packages.korvano.example.evil.example/a.apk', false],
  ['https://packages.korvano.example@evil.example/a.apk', false],
  ['https://packages.korvano.example:8443/a.apk', false],
  ['http://android.localhost:4200/a.apk', true],
  ['file:///sdcard/a.apk', false],
  ['a.apk', false],
])('%s may be installed: %s', (address, isTrusted) => {
  const known = ['https://packages.korvano.example/android/', 'http://android.localhost:4200/', ''];
  expect(isTrustedPackageAddress(address, known)).toBe(isTrusted);
});

it('saves exactly the bytes that came, and says how far it is', async () => {
  const pieces = Array.from({ length: 25 }, (_, index) => Uint8Array.of(index, index));
  const body = new ReadableStream({
    start(stream) {
      pieces.forEach((piece) => stream.enqueue(piece));
      stream.close();
    },
  });
  const written: Blob[] = [];
  const writer = { write: async (bytes: Blob) => void written.push(bytes) };
  const directory = { getFile: async () => ({ createWriter: async () => writer }) };
  window.phoneBridge = { files: { privateDirectory: async () => directory } };
  const downloaded: number[] = [];
  const saved: number[] = [];

  const response = new Response(body, { headers: { 'content-length': '50' } });
  const chunks = await readBlobFromResponse(response, (percent) => downloaded.push(percent));
  await writeToFile('korvanocom.apk', chunks, (percent) => saved.push(percent), new AbortController().signal);
  delete window.phoneBridge;

  expect(downloaded.filter((_, index) => index % 5 === 4)).toEqual([20, 40, 60, 80, 100]);
  expect(saved).toEqual([0, 40, 80]);
  expect(written.map(({ size }) => size)).toEqual([20, 20, 10]);
});
