import { LateCode } from '@modules/core/loading/late-code';

/** Each content service has its own slides. */
export const headlessSliderCode = new LateCode(
  () => import('../../components/cms-main-slider/cms-main-slider.component'),
);
export const sliderCode = new LateCode(() => import('@modules/mobile-slider/mobile-slider.component'));
