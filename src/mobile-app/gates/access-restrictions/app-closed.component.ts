/*
 * Gives the template what it needs to point the user to the new app: the record that closed this
 * one and the store address for the device. The device is looked up once, at creation.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { getAppStoreUrl, getGooglePlayStoreUrl } from '@modules/shared/helpers/store-address';
import { AppClosedService } from './app-closed.service';

/** Sends the user to the app that takes the place of this one. */
@Component({
  selector: 'app-closed',
  imports: [AssetsSrcDirective, AsyncPipe],
  templateUrl: './app-closed.component.html',
  styleUrl: './gate-view.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppClosedComponent {
  protected readonly viewContent$ = inject(AppClosedService).viewContent$;
  protected readonly isAndroid = MobileGuardService.isAndroid();
  /**
   * The device picks one of two functions, which is then called with the environment helper. Field
   * initialisers run in order, so isAndroid must stay above this one.
   */
  protected readonly storeAddress = (this.isAndroid ? getGooglePlayStoreUrl : getAppStoreUrl)(
    inject(EnvironmentHelper),
  );
}
