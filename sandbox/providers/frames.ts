/** What the pages of outside providers show here: a few words on the dark ground of a picture. */
export function providerPage(title: string, script = ''): string {
  return `<!doctype html>
<html lang="pt-BR">
  <head>
    <meta charset="utf-8" />
    <title>${title}</title>
    <style>
      body {
        display: grid;
        place-items: center;
        height: 100vh;
        margin: 0;
        background: #16211a;
        color: #fff;
        font: 15px sans-serif;
      }
    </style>
  </head>
  <body>
    <p>${title}</p>
    <script>
      ${script}
    </script>
  </body>
</html>
`;
}

/** Adds what the address says of the match. */
export const nameMatch = `document.querySelector('p').textContent += ' ' + (location.hash.split('=')[1] ?? '');`;

/** The widgets of e-sports matches tell the page how high their frames want to be. */
export const tellHeight = (name: string) => `parent.postMessage({ name: '${name}', height: 180 }, '*');`;

const CLIP_SECONDS = 4;
const CLIPS = 150;

/** Ten minutes of one short clip. */
export function playlist(): string {
  const clip = ['#EXT-X-DISCONTINUITY', `#EXTINF:${CLIP_SECONDS},`, '../clip/clip.m4s'];
  return [
    '#EXTM3U',
    '#EXT-X-VERSION:7',
    `#EXT-X-TARGETDURATION:${CLIP_SECONDS + 1}`,
    '#EXT-X-MAP:URI="../clip/init.mp4"',
    ...Array.from({ length: CLIPS }, () => clip).flat(),
    '#EXT-X-ENDLIST',
    '',
  ].join('\n');
}
