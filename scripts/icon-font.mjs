import { Buffer } from 'node:buffer';
import { readFileSync } from 'node:fs';
import svg2ttf from 'svg2ttf';
import wawoff2 from 'wawoff2';
import { icons, others, sports } from './icon-list.mjs';

/** The style sheet that holds the font and says which glyph an icon is. */
export const iconFont = 'src/styles/icon-font.css';

/** All drawings have this width and height. */
const square = 256;

/** The text of that style sheet, always the same for the same list. */
export async function drawIconFont() {
  const selectors = new Map();
  const add = (drawing, selector) => selectors.set(drawing, [...(selectors.get(drawing) ?? []), selector]);
  Object.entries(icons).forEach(([name, drawing]) => add(drawing, `zvk-icon[name='${name}']`));
  Object.entries(sports).forEach(([label, drawing]) => add(drawing, `zvk-icon[name='${label}'],\n.${label}`));
  Object.entries(others).forEach(([selector, drawing]) => add(drawing, selector));

  const files = new Set([...selectors.keys()].flatMap(filesOf));
  // Characters for private use, which nobody reads aloud.
  const codes = new Map([...files].map((file, index) => [file, (0xe001 + index).toString(16)]));
  const rules = [...selectors].map(([drawing, names]) => {
    const [rest, chosen] = filesOf(drawing).map((file) => `'\\${codes.get(file)}'`);
    return `${names.join(',\n')} {\n  --i: ${rest};\n${chosen ? `  --i-on: ${chosen};\n` : ''}}\n`;
  });

  return `/* Made by "npm run icons" from scripts/icon-list.mjs. */
/*! Icons: Phosphor, MIT licence, copyright (c) 2023 Phosphor Icons. */
@font-face {
  font-family: icons;
  src: url('data:font/woff2;base64,${await makeFont(codes)}')
    format('woff2');
}
${rules.join('')}`;
}

/** The drawing at rest, and the one when chosen if that is another. */
function filesOf(drawing) {
  if (drawing.endsWith('.svg')) {
    return [`../src/styles/img/${drawing}`];
  }
  const [weight] = /(?<=-)(bold|fill)$/.exec(drawing) ?? [];
  const file = (folder, name) => import.meta.resolve(`@phosphor-icons/core/${folder}/${name}.svg`);
  return weight ? [file(weight, drawing)] : [file('regular', drawing), file('fill', `${drawing}-fill`)];
}

/** Each glyph fills the whole height and width of its line, so that the drawing sits in its box as it was drawn. */
async function makeFont(codes) {
  const glyphs = [...codes].map(([file, code]) => {
    const drawing = readFileSync(new URL(file, import.meta.url), 'utf8');
    const outline = Array.from(drawing.matchAll(/ d="([^"]+)"/g), ([, path]) => path).join('');
    return `<glyph unicode="&#x${code};"><path d="${outline}"/></glyph>`;
  });
  const { buffer } = svg2ttf(
    `<svg xmlns="http://www.w3.org/2000/svg"><font id="icons" horiz-adv-x="${square}">
      <font-face units-per-em="${square}" ascent="${square}" descent="0"/>${glyphs.join('')}</font></svg>`,
    { ts: 0 },
  );
  return Buffer.from(await wawoff2.compress(buffer)).toString('base64');
}
