import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { DisplayStorageService } from '@modules/top-display/display-storage.service';
import { NoDialogsService } from '@modules/top-display/no-dialogs.service';
import { DisplayFrameComponent } from './display-frame.component';
import type { DeviceParts } from './load-device-parts';

export const displayParts: DeviceParts = {
  providers: [
    { provide: LocalStorageService, useClass: DisplayStorageService },
    { provide: ModalOutletService, useClass: NoDialogsService },
  ],
  routes: [
    {
      path: 'br',
      loadChildren: () => import('@modules/top-display/top-display.routes').then((m) => m.topDisplayRoutes),
    },
    { path: '**', redirectTo: 'br' },
  ],
  frame: DisplayFrameComponent,
};
