import { Injectable } from '@angular/core';

/** The panoramic view, which shows one or two matches over the whole screen. */
@Injectable({ providedIn: 'root' })
export class ScenicViewService {
  /** Whether one match covers the full page. */
  isFullScreen = false;
}
