import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { CmsArticle, CmsText, readArticle, readButtons, readText, WithButtonsJson } from './cms-block-parts';
import { CmsStaticsConfigurableKind } from './cms-statics-configurable-kind.enum';

/** An information page that editors put together from blocks. */
export interface CmsStaticsConfigurable {
  readonly headerBackgroundImageUrl?: string;
  readonly content: readonly CmsStaticsConfigurableContent[];
}

/** One block. Of the fields from `slides` on it has only the one of its kind. */
export interface CmsStaticsConfigurableContent {
  readonly kind: CmsStaticsConfigurableKind;
  readonly alternativeMode?: boolean | null;
  readonly title?: string;
  readonly text?: string;
  /** An HTML text. */
  readonly plainHtml?: string;
  readonly videoUrl?: string;
  readonly slides?: readonly CmsStaticsConfigurableSlide[];
  readonly article?: CmsStaticsConfigurableArticle;
  readonly articleGrided?: readonly CmsStaticsConfigurableGridItem[];
  readonly promoBanner?: CmsStaticsConfigurableBanner;
  readonly collapsedBox?: readonly CmsStaticsConfigurableCollapseItem[];
  readonly urlList?: readonly CmsStaticsConfigurableUrl[];
  readonly header?: CmsStaticsConfigurableHeader;
}

export type CmsStaticsConfigurableArticle = CmsArticle;
export type CmsStaticsConfigurableGridItem = CmsArticle;
export type CmsStaticsConfigurableCollapseItem = CmsText;

export interface CmsStaticsConfigurableSlide extends CmsArticle {
  readonly buttons: readonly CmsActionButton[];
}

export interface CmsStaticsConfigurableBanner extends CmsText {
  readonly backgroundImageUrl?: string;
  readonly buttons: readonly CmsActionButton[];
}

export interface CmsStaticsConfigurableUrl {
  readonly title?: string;
  readonly link?: string;
}

export interface CmsStaticsConfigurableHeader extends CmsText {
  readonly titleSize?: string;
  readonly imageAbsolutePath?: string;
  readonly imagePosition?: string;
  readonly buttons: readonly CmsActionButton[];
}

export interface CmsStaticsConfigurableJson {
  readonly bgImage?: string;
  readonly content?: readonly ContentJson[];
}

interface ContentJson {
  readonly kind: string;
  readonly alternativeMode?: boolean | null;
  readonly title?: string;
  readonly text?: string;
  readonly plainHtml?: string;
  readonly videoUrl?: string;
  readonly slides?: readonly (CmsArticle & WithButtonsJson)[];
  readonly article?: CmsArticle;
  readonly grid?: readonly CmsArticle[];
  readonly banner?: CmsText & WithButtonsJson & { readonly image?: string };
  readonly collapse?: readonly CmsText[];
  readonly urlList?: readonly { readonly label?: string; readonly link?: string }[];
  readonly header?: HeaderJson;
}

interface HeaderJson extends WithButtonsJson {
  readonly title?: string;
  readonly titleSize?: string | null;
  readonly image?: string | null;
  readonly imagePosition?: string | null;
  readonly plainHtml?: string | null;
}

export function readStaticsConfigurable({ bgImage, content }: CmsStaticsConfigurableJson): CmsStaticsConfigurable {
  return { headerBackgroundImageUrl: bgImage, content: recordsFromJson(content, readContent) };
}

function readContent(json: ContentJson): CmsStaticsConfigurableContent {
  const { alternativeMode, title, text, plainHtml, videoUrl } = json;
  // Editors may have kinds that this app doesn't know yet.
  const kind = json.kind as CmsStaticsConfigurableKind;
  return { kind, alternativeMode, title, text, plainHtml, videoUrl, ...readPayload(kind, json) };
}

function readPayload(kind: CmsStaticsConfigurableKind, json: ContentJson): Partial<CmsStaticsConfigurableContent> {
  switch (kind) {
    case CmsStaticsConfigurableKind.boxSlider:
      return {
        slides: recordsFromJson(json.slides, (slide) => ({ ...readArticle(slide), buttons: readButtons(slide) })),
      };
    case CmsStaticsConfigurableKind.article:
      return { article: json.article && readArticle(json.article) };
    case CmsStaticsConfigurableKind.articleGrided:
      return { articleGrided: recordsFromJson(json.grid, readArticle) };
    case CmsStaticsConfigurableKind.promoBanner:
      return {
        promoBanner: json.banner && {
          ...readText(json.banner),
          backgroundImageUrl: json.banner.image,
          buttons: readButtons(json.banner),
        },
      };
    case CmsStaticsConfigurableKind.collapsedBoxInfo:
      return { collapsedBox: recordsFromJson(json.collapse, readText) };
    case CmsStaticsConfigurableKind.urlList:
      return { urlList: recordsFromJson(json.urlList, ({ label, link }) => ({ title: label, link })) };
    case CmsStaticsConfigurableKind.header:
      return { header: json.header && readHeader(json.header) };
    default:
      return {};
  }
}

function readHeader(json: HeaderJson): CmsStaticsConfigurableHeader {
  return {
    title: json.title,
    titleSize: json.titleSize ?? undefined,
    imageAbsolutePath: json.image ?? undefined,
    imagePosition: json.imagePosition ?? undefined,
    plainHtml: json.plainHtml ?? undefined,
    buttons: readButtons(json),
  };
}
