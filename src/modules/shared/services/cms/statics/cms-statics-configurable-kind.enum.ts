/** The kinds of blocks on an information page. */
export enum CmsStaticsConfigurableKind {
  plainHtml = 'plain-html',
  boxSlider = 'slider',
  article = 'article',
  articleGrided = 'grid',
  collapsedBoxInfo = 'collapse',
  urlList = 'url-list',
  promoBanner = 'banner',
  header = 'header',
  video = 'video',
}
