import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { GeoBlockingService } from './geo-blocking.service';

/** Says that the app may not be used here, or asks to be told where the user is. */
@Component({
  selector: 'geo-blocking',
  imports: [AssetsSrcDirective, AsyncPipe],
  templateUrl: './geo-blocking.component.html',
  styleUrl: './gate-view.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GeoBlockingComponent {
  private readonly geoBlocking = inject(GeoBlockingService);

  protected readonly available$ = this.geoBlocking.available$;
  protected readonly geolocationAvailable$ = this.geoBlocking.geolocationAvailable$;

  /** The browser brings its own question. */
  protected onRequestPermissionClick(): void {
    this.geoBlocking.checkCurrentPosition();
  }
}
