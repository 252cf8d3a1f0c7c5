/** The editors' texts. All but the addresses are HTML. */
export interface LpVanaramaContent {
  readonly vanaramaSection1Title?: string;
  readonly vanaramaSection1Content?: string;
  readonly vanaramaSection1BtnURL?: string;
  readonly vanaramaSection1BtnContent?: string;
  readonly vanaramaSection2Title?: string;
  readonly vanaramaSection2Matches?: readonly VanaramaMatch[];
  readonly vanaramaSection2BtnURL?: string;
  readonly vanaramaSection2BtnContent?: string;
  readonly vanaramaSection3Content?: string;
  readonly vanaramaSection4Content?: string;
  readonly vanaramaArticlesTitle?: string;
  readonly vanaramaArticles?: readonly VanaramaArticle[];
  readonly vanaramaArticlesReadMore?: string;
}

export interface VanaramaMatch {
  readonly link?: string;
  readonly date?: string;
  readonly team1?: string;
  readonly team2?: string;
}

export interface VanaramaArticle {
  readonly articleBackground?: string;
  readonly articleTitle?: string;
  readonly articleContentExcerpt?: string;
  /** The article's name in its address. */
  readonly articleLink?: string;
}
