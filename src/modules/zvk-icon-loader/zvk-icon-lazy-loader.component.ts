import {
  ChangeDetectionStrategy,
  Component,
  EnvironmentInjector,
  OnInit,
  createComponent,
  inject,
} from '@angular/core';

/** Fetches the images of the e-sport disciplines after the start; nothing waits for them. */
@Component({ selector: 'zvk-icon-lazy-loader', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ZvkIconLazyLoaderComponent implements OnInit {
  private readonly environmentInjector = inject(EnvironmentInjector);

  async ngOnInit(): Promise<void> {
    const { ZvkIconLoaderComponent } = await import('./zvk-icon-loader.component');
    createComponent(ZvkIconLoaderComponent, { environmentInjector: this.environmentInjector });
  }
}
