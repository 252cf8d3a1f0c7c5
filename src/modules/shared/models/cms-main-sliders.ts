import { CmsMainSlidersJson } from './cms-json';
import { CmsMainSlide } from './cms-main-slide';
import { recordsFromJson } from './records-from-json';

/** The slides by the id of the view that shows them. */
export class CmsMainSliders {
  constructor(readonly mainViewMainSlider: readonly CmsMainSlide[]) {}

  static fromJson(json: CmsMainSlidersJson | null | undefined): CmsMainSliders {
    return new CmsMainSliders(recordsFromJson(json?.home, CmsMainSlide.fromJson));
  }
}
