import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { recordsFromJson } from '@modules/shared/models/records-from-json';
import { CmsArticle, CmsText, readArticle, readButtons, readText, WithButtonsJson } from './cms-block-parts';

/** The page that explains betting to new players. */
export interface CmsLandingsHowToPlay {
  readonly bgImage?: string;
  readonly banner?: CmsLandingsSection;
  readonly article?: CmsArticle;
  readonly content: readonly CmsLandingsSection[];
}

export interface CmsLandingsSection extends CmsText {
  readonly image?: string;
  readonly buttons: readonly CmsActionButton[];
}

export interface CmsLandingsHowToPlayJson {
  readonly bgImage?: string;
  readonly banner?: SectionJson;
  readonly article?: CmsArticle;
  readonly content?: readonly SectionJson[];
}

interface SectionJson extends CmsText, WithButtonsJson {
  readonly image?: string;
}

/** The page that offers the phone app. */
export interface CmsLandingsMobileApplication {
  readonly header?: CmsText;
  readonly benefits?: {
    readonly title?: string;
    readonly contents: readonly { readonly title?: string; readonly plainText?: string }[];
  };
  readonly stepsAndroidPlainHtml: readonly string[];
  readonly stepsIosPlainHtml: readonly string[];
  /** "apk" for the package itself, "google-play-store" for the shop. */
  readonly androidMode?: string;
  /** "app-store" for the shop. */
  readonly iosMode?: string;
}

export interface CmsLandingsMobileApplicationJson {
  readonly header?: { readonly title?: string; readonly subtitle?: string };
  readonly benefits?: { readonly title?: string; readonly content?: readonly BenefitJson[] };
  readonly stepsAndroid?: readonly StepJson[];
  readonly stepsIOS?: readonly StepJson[];
  readonly platforms?: { readonly android?: string; readonly ios?: string };
}

interface BenefitJson {
  readonly title?: string;
  readonly content?: string;
}

interface StepJson {
  readonly content: string;
}

export function readLandingsHowToPlay(json: CmsLandingsHowToPlayJson): CmsLandingsHowToPlay {
  return {
    bgImage: json.bgImage,
    banner: json.banner && readSection(json.banner),
    article: json.article && readArticle(json.article),
    content: recordsFromJson(json.content, readSection),
  };
}

function readSection(json: SectionJson): CmsLandingsSection {
  return { ...readText(json), image: json.image, buttons: readButtons(json) };
}

export function readLandingsMobileApplication(json: CmsLandingsMobileApplicationJson): CmsLandingsMobileApplication {
  const { header, benefits, platforms } = json;
  return {
    header: header && { title: header.title, plainHtml: header.subtitle },
    benefits: benefits && {
      title: benefits.title,
      contents: recordsFromJson(benefits.content, ({ title, content }) => ({ title, plainText: content })),
    },
    stepsAndroidPlainHtml: recordsFromJson(json.stepsAndroid, ({ content }) => content),
    stepsIosPlainHtml: recordsFromJson(json.stepsIOS, ({ content }) => content),
    androidMode: platforms?.android,
    iosMode: platforms?.ios,
  };
}
