import { CustomFooter, CustomFooterRoute } from '@environments';
import { entriesOf, isObject, isString } from '@modules/shared/helpers/pure-utils';

/** The content file "footer": HTML by content key, and the promotions' own texts. */
export type FooterContent = Readonly<Record<string, unknown>>;

/** Holds a list of `promotions`, each with its text as `content` and, as `url`, a part of the addresses above it. */
const PROMOTIONS_KEY = 'contentPromotionsSingle';

/** The HTML below the page of an address; empty where there is none. */
export function buildFooterContent(
  config: CustomFooter,
  content: FooterContent,
  address: string,
  isCustomFooterHidden: boolean,
): string {
  const keys = config.routes.find((route) => comparePathWithUrl(route, address))?.content ?? [];
  const { replaceEmptyContentWith, seoExtrasVisibleContent } = config;
  return keys
    .filter((key) => !isCustomFooterHidden || seoExtrasVisibleContent.includes(key))
    .map((key) =>
      key === PROMOTIONS_KEY
        ? getPromotionText(content, address)
        : getText(content, key) || getText(content, replaceEmptyContentWith[key]),
    )
    .join('');
}

function comparePathWithUrl({ path, pathMatch }: CustomFooterRoute, address: string): boolean {
  if (path === '/**') {
    return true;
  }
  const [wanted, actual] = [normalizeURI(path), normalizeURI(address)];
  return pathMatch === 'full' ? actual === wanted : actual.includes(wanted);
}

function normalizeURI(address: string): string {
  return address.split('/').filter(Boolean).join('/');
}

function getText(content: FooterContent, key: string | undefined): string {
  const text = key === undefined ? undefined : content[key];
  return isString(text) ? text : '';
}

function getPromotionText({ [PROMOTIONS_KEY]: texts }: FooterContent, address: string): string {
  const promotions = isObject(texts) ? entriesOf(texts['promotions'], isObject) : [];
  const promotion = promotions.find(({ url }) => isString(url) && address.includes(url));
  return promotion ? getText(promotion, 'content') : '';
}
