import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { CmsButtonJson } from '@modules/shared/models/cms-json';

/** What the blocks of information pages, promotions and landing pages have in common. */

export interface CmsText {
  readonly title?: string;
  /** An HTML text. */
  readonly plainHtml?: string;
}

export interface CmsArticle extends CmsText {
  readonly iconName?: string;
}

export interface WithButtonsJson {
  readonly buttons?: readonly CmsButtonJson[];
}

export function readText({ title, plainHtml }: CmsText): CmsText {
  return { title, plainHtml };
}

export function readArticle({ title, iconName, plainHtml }: CmsArticle): CmsArticle {
  return { title, iconName, plainHtml };
}

export function readButtons({ buttons }: WithButtonsJson): CmsActionButton[] {
  return CmsActionButton.fromJsonArray(buttons ?? []);
}
