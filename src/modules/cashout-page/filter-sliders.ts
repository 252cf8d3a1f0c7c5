import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { CmsStaticsConfigurableKind } from '@modules/shared/services/cms/statics/cms-statics-configurable-kind.enum';

type Contents = readonly CmsStaticsConfigurableContent[];

/** The page with one of its sliders, by its number among them. */
export function filterSliders(contents: Contents, chosen: number): Contents {
  const slider = contents.filter(isSlider)[chosen];
  return contents.filter((content) => !isSlider(content) || content === slider);
}

/** -1 for a page without a slider. */
export function findFirstSliderIndex(contents: Contents): number {
  return contents.findIndex(isSlider);
}

function isSlider({ kind }: CmsStaticsConfigurableContent): boolean {
  return kind === CmsStaticsConfigurableKind.boxSlider;
}
