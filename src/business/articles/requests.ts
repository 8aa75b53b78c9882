import { percentEncoded, withoutEmpties, withQuery } from '@/core/api/query';
import { request } from '@/core/api/request';
import { list, maybe, number, optional, record } from '@/core/api/shapes';
import { CatalogueArticle } from './records';

const ARTICLES = '/admin/mini-apps/articles';

export const articles = {
  listArticles: (token: string, filter: { search?: string | null } = {}) =>
    request(
      withQuery(ARTICLES, percentEncoded(withoutEmpties(filter))),
      {},
      token,
      record({ articles: optional(list(CatalogueArticle)), total: optional(number) }),
    ),
  getArticle: (token: string, articleId: number) =>
    request(`${ARTICLES}/${articleId}`, {}, token, record({ article: maybe(CatalogueArticle) })),
};
