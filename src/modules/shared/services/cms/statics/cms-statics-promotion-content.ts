import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { CmsArticle, CmsText, readArticle, readButtons, readText, WithButtonsJson } from './cms-block-parts';
import { CmsStaticsPromotionContentKind } from './cms-statics-promotion-content-kind.enum';

/** A block of a promotion's page. Of the fields from `promoBannerMini` on it has only the one of its kind. */
export interface CmsStaticsPromotionContent {
  readonly kind: CmsStaticsPromotionContentKind;
  readonly alternativeMode?: boolean | null;
  /** An HTML text. */
  readonly plainHtml?: string;
  readonly videoUrl?: string;
  readonly text: readonly CmsStaticsPromotionListItem[];
  readonly promoBannerMini?: CmsStaticsPromotionBannerMini;
  readonly collapsedBox?: readonly CmsText[];
  readonly stepsBoxes?: readonly CmsText[];
  readonly list?: readonly CmsStaticsPromotionListItem[];
  readonly doubleColumns?: CmsStaticsPromotionDoubleColumns;
  readonly buttons?: readonly CmsActionButton[];
  readonly article?: CmsArticle;
}

export interface CmsStaticsPromotionBannerMini {
  readonly title?: string;
  readonly subtitle?: string;
  readonly image?: string;
  readonly endAt: Date;
  readonly buttons: readonly CmsActionButton[];
}

export interface CmsStaticsPromotionListItem {
  readonly title?: string;
  readonly text?: string;
}

export interface CmsStaticsPromotionDoubleColumns {
  readonly titles?: readonly string[];
  readonly values?: readonly string[];
}

export interface CmsStaticsPromotionContentJson extends WithButtonsJson {
  readonly kind: string;
  readonly alternativeMode?: boolean | null;
  readonly plainHtml?: string;
  readonly videoUrl?: string;
  readonly texts?: readonly CmsStaticsPromotionListItem[];
  readonly miniBanner?: BannerMiniJson;
  readonly collapse?: readonly CmsText[];
  readonly stepsBoxes?: readonly CmsText[];
  readonly doubleColumns?: CmsStaticsPromotionDoubleColumns;
  readonly article?: CmsArticle;
}

interface BannerMiniJson extends WithButtonsJson {
  readonly title?: string;
  readonly subtitle?: string;
  readonly image?: string;
  readonly endAt?: string | null;
}

export function readStaticsPromotionContent(json: CmsStaticsPromotionContentJson): CmsStaticsPromotionContent {
  const { alternativeMode, plainHtml, videoUrl, texts } = json;
  // Editors may have kinds that this app doesn't know yet.
  const kind = json.kind as CmsStaticsPromotionContentKind;
  return { kind, alternativeMode, plainHtml, videoUrl, text: texts ?? [], ...readPayload(kind, json) };
}

function readPayload(
  kind: CmsStaticsPromotionContentKind,
  json: CmsStaticsPromotionContentJson,
): Partial<CmsStaticsPromotionContent> {
  switch (kind) {
    case CmsStaticsPromotionContentKind.promoBannerMini:
      return { promoBannerMini: json.miniBanner && readBannerMini(json.miniBanner) };
    case CmsStaticsPromotionContentKind.collapsedBoxInfo:
      return { collapsedBox: recordsFromJson(json.collapse, readText) };
    case CmsStaticsPromotionContentKind.stepsBoxes:
      return { stepsBoxes: recordsFromJson(json.stepsBoxes, readText) };
    case CmsStaticsPromotionContentKind.list:
      return { list: recordsFromJson(json.texts, ({ title, text }) => ({ title, text })) };
    case CmsStaticsPromotionContentKind.doubleColumns:
      return { doubleColumns: json.doubleColumns && readDoubleColumns(json.doubleColumns) };
    case CmsStaticsPromotionContentKind.buttons:
      return { buttons: readButtons(json) };
    case CmsStaticsPromotionContentKind.article:
      return { article: json.article && readArticle(json.article) };
    default:
      return {};
  }
}

function readBannerMini(json: BannerMiniJson): CmsStaticsPromotionBannerMini {
  const { title, subtitle, image, endAt } = json;
  return { title, subtitle, image, endAt: new Date(endAt || operatorNow()), buttons: readButtons(json) };
}

function readDoubleColumns({ titles, values }: CmsStaticsPromotionDoubleColumns): CmsStaticsPromotionDoubleColumns {
  return { titles, values };
}
