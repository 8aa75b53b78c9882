/*
 * Reads the article catalogue, as a filtered list or one article by its id.
 */
import { percentEncoded, withoutEmpties, withQuery } from '../query';
import type { CatalogueArticle } from '../records/business/articles';
import { request } from '../request';

const ARTICLES = '/admin/mini-apps/articles';

export const articles = {
  // The filter passes through `withoutEmpties` before encoding, so its type can allow null for a
  // search that isn't set.
  listArticles: (token: string, filter: { search?: string | null } = {}) =>
    request<{ articles?: CatalogueArticle[]; total?: number }>(
      withQuery(ARTICLES, percentEncoded(withoutEmpties(filter))),
      {},
      token,
    ),
  getArticle: (token: string, articleId: number) =>
    request<{ article: CatalogueArticle }>(`${ARTICLES}/${articleId}`, {}, token),
};
