import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { FirstPageService } from '@modules/splash-loader/first-page.service';
import { SplashLoaderComponent } from '@modules/splash-loader/splash-loader.component';
import { ZvkIconLazyLoaderComponent } from '@modules/zvk-icon-loader/zvk-icon-lazy-loader.component';
import { AppComponentBase } from '../frame/app-component-base';
import { injectFrameServices } from '../frame/frame-services';

/** Of a screen that nobody touches: the page and its dialogs, and nothing around them. */
@Component({
  selector: 'app-root',
  imports: [RouterOutlet, SplashLoaderComponent, ZvkIconLazyLoaderComponent],
  template: `
    <splash-loader />
    @if (isFirstPageShown()) {
      <zvk-icon-lazy-loader />
    }
    <router-outlet name="modal" />
    <router-outlet />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisplayFrameComponent extends AppComponentBase {
  protected readonly isFirstPageShown = inject(FirstPageService).isShown;
  readonly isDrawn = signal(true).asReadonly();

  constructor() {
    super(injectFrameServices());
  }
}
