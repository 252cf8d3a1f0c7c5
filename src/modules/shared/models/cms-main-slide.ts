/*
 * Builds one slide from its JSON, together with its buttons and the conditions on who may see it.
 */
import { CmsActionButton } from './cms-action-button';
import { CmsMainSlideJson } from './cms-json';
import { CmsRestrictionConfigs } from './cms-restriction-configs';

/** A slide of the home page. */
export class CmsMainSlide {
  constructor(
    readonly title: string | undefined,
    readonly subtitle: string | undefined,
    /** The picture's address. */
    readonly image: string | undefined,
    /** An HTML text. */
    readonly terms: string | undefined,
    readonly buttons: readonly CmsActionButton[] | undefined,
    readonly restrictionConfigs: CmsRestrictionConfigs | undefined,
  ) {}

  /**
   * Missing buttons or restrictions stay undefined instead of becoming empty records. An empty
   * list of buttons is truthy, so it still goes through `fromJsonArray`. Null `terms` become
   * undefined.
   */
  static fromJson({ title, subtitle, image, terms, buttons, restrictionConfigs }: CmsMainSlideJson): CmsMainSlide {
    return new CmsMainSlide(
      title,
      subtitle,
      image,
      terms ?? undefined,
      buttons && CmsActionButton.fromJsonArray(buttons),
      restrictionConfigs && CmsRestrictionConfigs.fromJson(restrictionConfigs),
    );
  }
}
