// Makes the icon font and its style sheet anew after a change in `icon-list.mjs`, and the flags that
// the regions and the calling codes name.
import { writeFileSync } from 'node:fs';
import { drawFlags } from './flags.mjs';
import { drawIconFont, iconFont } from './icon-font.mjs';

writeFileSync(iconFont, await drawIconFont());
await drawFlags();
