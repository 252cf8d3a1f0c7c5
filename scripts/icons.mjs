// Makes the icon font and its style sheet anew after a change in `icon-list.mjs`.
import { writeFileSync } from 'node:fs';
import { drawIconFont, iconFont } from './icon-font.mjs';

writeFileSync(iconFont, await drawIconFont());
