import { OverlayContainer } from '@angular/cdk/overlay';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { MobileTopComponent } from '@modules/mobile-top/mobile-top.component';
import { SnackbarComponent } from '@modules/shared/snackbar/snackbar.component';
import { ZvkIconLazyLoaderComponent } from '@modules/zvk-icon-loader/zvk-icon-lazy-loader.component';
import { AppComponentBase } from '../frame/app-component-base';
import { BundleElementsComponent } from '../frame/bundle-elements.component';
import { injectFrameServices } from '../frame/frame-services';
import { LogoClockService } from '../services/logo-clock.service';

/**
 * The account at the top of a page that isn't the app's. There is no first page, so whatever waits for one rests: the menu
 * until it is opened, and the picks of the betslip until the user is back in the app.
 */
@Component({
  selector: 'app-root',
  imports: [BundleElementsComponent, MobileTopComponent, RouterOutlet, SnackbarComponent, ZvkIconLazyLoaderComponent],
  template: `
    <zvk-icon-lazy-loader />
    <mobile-top />
    <div #dialogs translate="no">
      <router-outlet name="modal" />
      <bundle-elements />
    </div>
    <snackbar />
  `,
  styles: `
    :host {
      --kv-header: 52px;
    }
  `,
  // The page may be translated, and sums may not: the texts of a translator don't follow them.
  host: { translate: 'no' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuthBarFrameComponent extends AppComponentBase {
  private readonly dialogs = viewChild.required<ElementRef<HTMLElement>>('dialogs');
  readonly isDrawn = signal(true).asReadonly();

  constructor() {
    super(injectFrameServices(), inject(LogoClockService));
    inject(OverlayContainer).getContainerElement().translate = false;
    // The page's header may lie in a layer of its own, which the veil would cover together with the dialogs.
    afterNextRender(() => this.services.document.body.append(this.dialogs().nativeElement));
  }
}
