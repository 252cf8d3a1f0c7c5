/** The kinds of blocks on a promotion's page. */
export enum CmsStaticsPromotionContentKind {
  plainHtml = 'plain-html',
  promoBannerMini = 'mini-banner',
  collapsedBoxInfo = 'collapse',
  video = 'video',
  article = 'article',
  stepsBoxes = 'steps-boxes',
  list = 'list',
  doubleColumns = 'double-columns',
  buttons = 'buttons',
}
