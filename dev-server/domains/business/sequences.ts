import type { EmailSequence, SequenceStep } from '../../../src/business/sequences/records';
import { OwnedRecords } from '../../ownedRecords';
import type { Service } from '../../service';
import { sequences as sequenceSeeds } from './sequences.seed';

type Sequence = EmailSequence & { steps: SequenceStep[] };

/** The e-mails that a company sends by itself; they are written in the web back office. */
export function sequences(service: Service): void {
  const stored = new OwnedRecords<Sequence>(service, () => sequenceSeeds);
  service.route('GET', '/admin/mini-apps/sequences', 'admin', ({ userId }) => ({
    sequences: stored.of(userId).map(({ steps, ...sequence }) => ({ ...sequence, step_count: steps.length })),
  }));
  service.route('GET', '/admin/mini-apps/sequences/:id', 'admin', ({ userId, params }) => ({
    sequence: stored.find(userId, params.id),
  }));
}
