/*
 * Offers the catalogue as records owned by each company account, by giving the shared record
 * routes a seeded store and a search rule.
 */
import type { CatalogueArticle } from '../../../src/business/articles/records';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import type { Service } from '../../service';
import { articles as articleSeeds } from './articles.seed';

/** What a company sells; it is stored in the web back office. */
export const articles = (service: Service) =>
  addRecordRoutes(service, '/admin/mini-apps/articles', new OwnedRecords<CatalogueArticle>(service, () => articleSeeds), {
    needs: 'admin',
    one: 'article',
    many: 'articles',
    // Without a search the wanted text is empty, which any name includes, so the whole list
    // passes. An article without a reference or category can still match by its other texts.
    matches: ({ name, reference, category }, query) => {
      const wanted = (query.get('search') ?? '').toLowerCase();
      return [name, reference, category].some((text) => text?.toLowerCase().includes(wanted));
    },
  });
