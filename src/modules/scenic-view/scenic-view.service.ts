import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Match } from '@modules/shared/models/match';
import { ScenicViewContainer } from './scenic-view-container.enum';

/** The panoramic view, which shows one or two matches over the whole screen. */
@Injectable({ providedIn: 'root' })
export class ScenicViewService {
  /** Whether one match covers the full page. */
  isFullScreen = false;

  private readonly router = inject(Router);

  openMatchOnFullScreen(_match: Match, _container = ScenicViewContainer.first): void {
    void this.router.navigate(['/br/visao-panoramica'], { queryParams: { backTo: this.router.url } });
  }
}
