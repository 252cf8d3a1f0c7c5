import { DOCUMENT, inject, Injectable } from '@angular/core';

/** Full screen for videos and the panoramic view. An answer is rejected when the browser refuses. */
@Injectable({ providedIn: 'root' })
export class FullscreenService {
  private readonly document = inject(DOCUMENT);

  toggleFullscreen(on: boolean): Promise<void> {
    return on ? this.goFullscreen() : this.exitFullscreen();
  }

  async goFullscreen(): Promise<void> {
    await this.document.body.requestFullscreen();
  }

  async exitFullscreen(): Promise<void> {
    if (this.document.fullscreenElement) {
      await this.document.exitFullscreen();
    }
  }
}
