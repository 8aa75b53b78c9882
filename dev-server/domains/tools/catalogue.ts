/*
 * Serves articles and e-mail sequences to admins, each from an OwnedRecords store that starts from
 * the seeds. Article routes come from addRecordRoutes, while sequences get two read routes of
 * their own.
 */
import type { CatalogueArticle, EmailSequence, SequenceStep } from '../../../src/core/api/records/sales';
import { addRecordRoutes, OwnedRecords } from '../../ownedRecords';
import type { Service } from '../../service';
import { articles as articleSeeds, sequences as sequenceSeeds } from './catalogue.seed';

/**
 * Sequences are stored with their steps; the list route swaps them for a count.
 */
type Sequence = EmailSequence & { steps: SequenceStep[] };

/** What a company sells and the e-mails it sends by itself: both are kept in the web back office. */
export function catalogue(service: Service): void {
  const articles = new OwnedRecords<CatalogueArticle>(service, () => articleSeeds);
  addRecordRoutes(service, '/admin/mini-apps/articles', articles, {
    needs: 'admin',
    one: 'article',
    many: 'articles',
    // A match in one of the three texts is enough, whatever the case: 'LAMP' finds 'Desk lamp'. A
    // missing reference or category is skipped.
    matches: ({ name, reference, category }, query) => {
      const wanted = (query.get('search') ?? '').toLowerCase();
      return [name, reference, category].some((text) => text?.toLowerCase().includes(wanted));
    },
  });

  const sequences = new OwnedRecords<Sequence>(service, () => sequenceSeeds);
  service.route('GET', '/admin/mini-apps/sequences', 'admin', ({ userId }) => ({
    sequences: sequences.of(userId).map(({ steps, ...sequence }) => ({ ...sequence, step_count: steps.length })),
  }));
  // Unlike the list, this answer keeps the steps.
  service.route('GET', '/admin/mini-apps/sequences/:id', 'admin', ({ userId, params }) => ({
    sequence: sequences.find(userId, params.id),
  }));
}
