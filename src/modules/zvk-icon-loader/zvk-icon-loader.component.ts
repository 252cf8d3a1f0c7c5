import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconRegistry } from '@modules/shared/zvk-icon/icon-registry';
import { esportIcons } from './esport-icons';

/** Brings the icons of the e-sport disciplines into the app; it stands in no page. */
@Component({ selector: 'zvk-icon-loader', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ZvkIconLoaderComponent {
  constructor() {
    const registry = inject(IconRegistry);
    Object.entries(esportIcons).forEach(([name, svg]) => registry.register(name, svg));
  }
}
