import { commonModalRoutes } from '@modules/shared/common-modal/common-modal.routes';
import { DisplayFrameComponent } from './display-frame.component';
import type { DeviceParts } from './load-device-parts';

/** Whatever the address of a shop's screen says, it shows something. */
export const tvParts: DeviceParts = {
  providers: [],
  routes: [
    ...commonModalRoutes,
    { path: 'en', loadChildren: () => import('@modules/tv/tv.routes').then((m) => m.tvRoutes) },
    { path: '**', redirectTo: 'en' },
  ],
  frame: DisplayFrameComponent,
};
