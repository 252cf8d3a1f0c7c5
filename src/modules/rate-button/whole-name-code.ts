import { LateCode } from '@modules/core/loading/late-code';

/** Shows a mouse what a narrow button cuts off. */
export const wholeNameCode = new LateCode(() => import('@angular/material/tooltip'));
