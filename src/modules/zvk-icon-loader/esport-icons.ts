/** The e-sport disciplines by their label, drawn as lines in a square of 256 like the icons of the other sports. */
export const esportIcons: Readonly<Record<string, string>> = {
  'king-of-glory-kog': draw('M40 80l44 40 44-72 44 72 44-40-16 112H56zM56 216h144'),
  'league-of-legends-wild-rift': draw('M128 24l90 52v104l-90 52-90-52V76zM140 72l-36 60h48l-36 52'),
  'call-of-duty-cod': draw('M128 48a80 80 0 1 0 0 160 80 80 0 0 0 0-160zM128 24v56M128 176v56M24 128h56M176 128h56'),
  'fifa-e-football': draw(
    'M24 40h208v144H24zM96 216h64M128 72a40 40 0 1 0 0 80 40 40 0 0 0 0-80zM128 72v20M104 144l8-20M152 144l-8-20M90 100l18 8M166 100l-18 8',
  ),
  soccer: draw(
    'M128 32a96 96 0 1 0 0 192 96 96 0 0 0 0-192zM128 88L166 116L152 160L104 160L90 116zM128 88L128 32M166 116L219 98M152 160L184 206M104 160L72 206M90 116L37 98',
  ),
  'rocket-league-rocket-l': draw(
    'M88 168c-8-64 12-112 40-144 28 32 48 80 40 144zM88 132l-40 36 8 40 36-40M168 132l40 36-8 40-36-40M108 200h40M128 92v8',
  ),
  'hearthstone-hs': draw(
    'M56 24h144v208H56zM128 72c4 28 36 40 36 76a36 36 0 0 1-72 0c0-16 8-24 16-32 4 8 8 12 12 12 8-12 8-36 8-56z',
  ),
  'heroes-of-the-storm-hots': draw(
    'M88 152H72a40 40 0 1 1 8-79 56 56 0 0 1 108 15 32 32 0 0 1-4 64h-8M140 112l-28 48h40l-28 56',
  ),
  'world-of-warcraft-w.o.w': draw(
    'M40 40h32l120 120M216 40h-32L64 160M152 200l48-48M104 200l-48-48M176 176l36 36M80 176l-36 36',
  ),
  'world-of-tanks-w.o.t': draw(
    'M56 152a32 32 0 0 0 0 64h144a32 32 0 0 0 0-64zM72 152V96h80v56M152 112h80M80 184h.1M128 184h.1M176 184h.1',
  ),
  'the-oscars': draw(
    'M128 24a20 20 0 1 0 0 40 20 20 0 0 0 0-40zM100 92h56l-12 52v48h-32v-48zM80 232h96M96 192h64v40H96z',
  ),
  wwe: draw('M88 72h80l24 56-24 56H88l-24-56zM64 104H24v48h40M192 104h40v48h-40M128 108l20 20-20 20-20-20z'),
};

function draw(lines: string): string {
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" fill="none" stroke="#000" stroke-width="16"' +
    ` stroke-linecap="round" stroke-linejoin="round"><path d="${lines}"/></svg>`
  );
}
