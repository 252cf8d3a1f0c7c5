/*
 * Maps paths of the modal outlet to dialogs, each loaded through a dynamic import when its route
 * is activated. The scanner for many codes is the one entry that also carries a section guard.
 */
import { AppRoutes } from '@modules/shared/routing/app-route';
import { guardSection } from '@modules/shared/routing/route-guards';
import { MerchantAuthorizationGuardService } from '@modules/shared/services/guards/merchant-authorization-guard.service';

export const qrcodeScannerRoutes: AppRoutes = [
  {
    path: 'qrcode-scanner',
    outlet: 'modal',
    loadComponent: () => import('./qrcode-scanner-view.component').then((m) => m.QrcodeScannerViewComponent),
  },
  {
    path: 'qrcode-scanner-multi',
    outlet: 'modal',
    // The guard's properties are spread in last, so a key that guardSection returns would win over
    // the same key written above it.
    loadComponent: () => import('./qrcode-scanner-multi-view.component').then((m) => m.QrcodeScannerMultiViewComponent),
    ...guardSection(MerchantAuthorizationGuardService),
  },
  {
    path: 'qrcode-login-modal',
    outlet: 'modal',
    loadComponent: () => import('./qrcode-login-modal.component').then((m) => m.QrcodeLoginModalComponent),
  },
  {
    path: 'preview-ticket-modal',
    outlet: 'modal',
    loadComponent: () => import('./preview-ticket-modal.component').then((m) => m.PreviewTicketModalComponent),
  },
  {
    path: 'block-terminal',
    outlet: 'modal',
    loadComponent: () => import('./block-terminal.component').then((m) => m.BlockTerminalComponent),
  },
];
