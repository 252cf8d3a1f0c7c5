/** The pieces that editors build pages from, as the headless content service sends them. */

export interface ContentButton {
  readonly label: string;
  readonly isActive: boolean;
  /** Whom it is for: "logged-in", "logged-out" or "both". */
  readonly state: 'logged-in' | 'logged-out' | 'both';
  readonly type: 'link' | 'optin';
  /** An address of the app, with or without a fragment; of an opt-in the selector of a part that `sandbox/user` knows. */
  readonly payload: string;
}

interface Text {
  readonly title: string;
  readonly plainHtml: string;
}

export interface Article extends Text {
  readonly iconName: string;
}

interface Header {
  readonly title: string;
  readonly titleSize?: string | null;
  readonly image?: string | null;
  readonly imagePosition?: string | null;
  readonly plainHtml?: string | null;
  readonly buttons?: readonly ContentButton[];
}

/** A block of an information page. */
export type PageBlock = { readonly title?: string; readonly alternativeMode?: boolean | null } & (
  | { readonly kind: 'header'; readonly header: Header }
  | { readonly kind: 'plain-html'; readonly plainHtml: string }
  | { readonly kind: 'article'; readonly article: Article }
  | { readonly kind: 'slider'; readonly slides: readonly (Article & { readonly buttons?: readonly ContentButton[] })[] }
  | { readonly kind: 'grid'; readonly grid: readonly Article[] }
  | { readonly kind: 'collapse'; readonly collapse: readonly Text[] }
  | { readonly kind: 'url-list'; readonly urlList: readonly { readonly label: string; readonly link: string }[] }
  | { readonly kind: 'video'; readonly videoUrl: string }
  | {
      readonly kind: 'banner';
      readonly banner: Text & { readonly image: string; readonly buttons?: readonly ContentButton[] };
    }
);

export interface InformationPage {
  readonly bgImage: string;
  readonly content: readonly PageBlock[];
}

/** A block of a promotion's page. */
export type PromotionBlock = { readonly alternativeMode?: boolean | null } & (
  | { readonly kind: 'plain-html'; readonly plainHtml: string }
  | { readonly kind: 'article'; readonly article: Article }
  | { readonly kind: 'video'; readonly videoUrl: string }
  | { readonly kind: 'collapse'; readonly collapse: readonly Text[] }
  | { readonly kind: 'steps-boxes'; readonly stepsBoxes: readonly Text[] }
  | { readonly kind: 'list'; readonly texts: readonly { readonly title: string; readonly text: string }[] }
  | {
      readonly kind: 'double-columns';
      readonly doubleColumns: { readonly titles: readonly string[]; readonly values: readonly string[] };
    }
  | { readonly kind: 'buttons'; readonly buttons: readonly ContentButton[] }
  | {
      readonly kind: 'mini-banner';
      readonly miniBanner: {
        readonly title: string;
        readonly subtitle: string;
        readonly image: string;
        readonly endAt?: string;
        readonly buttons?: readonly ContentButton[];
      };
    }
);

/** A button that leads to a page of the app. */
export function link(label: string, payload: string, state: ContentButton['state'] = 'both'): ContentButton {
  return { label, isActive: true, state, type: 'link', payload };
}

/** The drawings that the content shows. */
export function picture(origin: string, name: string): string {
  return `${origin}/op/pictures/img/content/${name}`;
}
