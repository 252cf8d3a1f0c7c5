import { readFile } from 'node:fs/promises';
import { iconNames, sportIcons } from './icon-names';

const drawnFolder = 'sandbox/pictures/drawn';
const iconsFolder = 'node_modules/@phosphor-icons/core/assets/regular';
const flagsFolder = 'node_modules/flag-icons';

const ink = '#12151c';
/** How a picture's folder or the end of its name says its colour. */
const colours: Readonly<Record<string, string>> = {
  black: ink,
  esport: '#1d3fd1',
  grey: '#5d6675',
  pink: '#1d3fd1',
  white: '#ffffff',
  yellow: '#1d3fd1',
};
const colourNames = Object.keys(colours).join('|');

/** The drawing behind an address below "img/", whatever its ending; undefined when nobody has drawn it. */
export async function findPicture(address: string): Promise<string | undefined> {
  const path = address.replace(/\.\w+$/, '');
  const name = path.split('/').at(-1) ?? '';
  if (/^countries\/|\/sports\//.test(path)) {
    return (await sportIcon(name, path)) ?? (await flag(name)) ?? icon('globe-hemisphere-west', path);
  }
  return (await read(`${drawnFolder}/${path}.svg`)) ?? icon(name, path);
}

async function sportIcon(label: string, path: string): Promise<string | undefined> {
  return Object.hasOwn(sportIcons, label) ? icon(sportIcons[label] ?? label, path) : undefined;
}

async function icon(name: string, path: string): Promise<string | undefined> {
  const [, colour = 'black'] = new RegExp(`(?:/|-)(${colourNames})(?:/|$)`).exec(path) ?? [];
  const plainName = name.replace(new RegExp(`-(${colourNames})$`), '');
  const drawing = Object.hasOwn(iconNames, plainName) ? iconNames[plainName] : plainName;
  const svg = await read(`${iconsFolder}/${drawing}.svg`);
  return svg && sized(svg, 24, 24).replace('currentColor', colours[colour] ?? ink);
}

/** Regions are named as in "united-kingdom". */
async function flag(label: string): Promise<string | undefined> {
  const countries: { name: string; code: string }[] = JSON.parse((await read(`${flagsFolder}/country.json`)) ?? '[]');
  const country = countries.find(({ name }) => name.toLowerCase().replaceAll(/[^a-z]+/g, '-') === label);
  const svg = country && (await read(`${flagsFolder}/flags/4x3/${country.code}.svg`));
  return svg && sized(svg, 20, 15);
}

/** Where a page gives no size, the picture has one of its own. */
function sized(svg: string, width: number, height: number): string {
  return svg.replace('<svg ', `<svg width="${width}" height="${height}" `);
}

function read(file: string): Promise<string | undefined> {
  return readFile(file, 'utf8').catch(() => undefined);
}
