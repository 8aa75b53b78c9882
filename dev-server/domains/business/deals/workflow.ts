/*
 * Tracks what has to be done on each deal, stage by stage, and the documents its client owes. The
 * steps are made from the seeded stages when a deal is first looked at, then changed in place by
 * ticking a step by hand, by the client sending papers or by the company reviewing them. A deal
 * can move on once no required step of its current stage is pending. Sending the client link on a
 * lively service makes the papers arrive a little later.
 */
import type { DealDocument, DealWorkflowAction } from '../../../../src/business/deals/records';
import { choiceField, idField, trimmedField } from '../../../fields';
import { writePdf, type StoredFile } from '../../../files';
import { perService } from '../../../perService';
import { Refusal, type Service } from '../../../service';
import { contactOf, dealsOf, nameOf, noteOn, stageName, type StoredDeal } from '../shared/clients';
import { stages } from '../shared/clients.seed';

const DAY = 24 * 60 * 60 * 1000;
const CRM = '/admin/mini-apps/crm';
const WORKFLOW = `${CRM}/workflow/deals`;
const LATE_AFTER_DAYS = 14;
const PAPERS_AFTER_MS = 10_000;

interface Step extends DealWorkflowAction {
  stage_id: number;
  /** What the client is asked for, where it is a document. */
  paper: (DealDocument & { file?: StoredFile }) | null;
}

/** What has to be done for each deal, stage after stage; the papers come from the client. */
export const workflowOf = perService((service) => {
  const steps = new Map<StoredDeal, Step[]>();

  // Statuses are worked out once, from the stage at the first call, and kept per deal object. For
  // a deal then at stage 3, the steps of stages 1 and 2 are approved with their papers 'valide',
  // the first document of stage 3 is 'recu', and what remains is pending. Without a stage, 0
  // matches no step, so everything stays pending.
  function stepsOf(deal: StoredDeal): Step[] {
    const known = steps.get(deal);
    if (known) return known;
    const current = deal.stage_id ?? 0;
    const made = stages.flatMap((stage, index) =>
      stage.steps.map(({ kind, label, required = false }): Step => {
        const isBehind = index + 1 < current;
        // Step and paper share one id, which receive also uses as secure_document_id.
        const id = service.world.nextId();
        const paper = kind === 'document' ? { id, label, status: 'demande' } : null;
        return { id, kind, label, required, stage_id: index + 1, status: isBehind ? 'approved' : 'pending', paper };
      }),
    );
    steps.set(deal, made);
    const papers = made.flatMap(({ stage_id, paper }) => (paper ? [{ stage_id, paper }] : []));
    for (const { stage_id, paper } of papers) if (stage_id < current) receive(paper, 'valide');
    // The step of this paper stays pending: receiving a document is not enough, the company still
    // has to accept it.
    const first = papers.find(({ stage_id }) => stage_id === current);
    if (first) receive(first.paper, 'recu');
    return made;
  }

  // Changes the paper in place so that the step holding it sees the new file. A reason left from
  // an earlier refusal is cleared; the step's own status is left alone.
  function receive(paper: NonNullable<Step['paper']>, status: string): void {
    const file = writePdf([paper.label ?? '']);
    Object.assign(paper, {
      status,
      file,
      original_name: `${paper.label}.pdf`,
      rejection_reason: null,
      secure_document_id: paper.id,
    });
  }

  // Reads stage_id at each call, so it follows the deal as it advances; a deal without a stage
  // gets an empty list.
  const ofStage = (deal: StoredDeal) => stepsOf(deal).filter(({ stage_id }) => stage_id === deal.stage_id);
  return {
    stepsOf,
    ofStage,
    /** The client sends what the current stage still asks for. */
    sendPapers: (deal: StoredDeal): void => {
      // Papers already received or accepted are skipped, so a second sending does not undo a
      // review.
      for (const { paper } of ofStage(deal)) {
        if (paper?.status === 'demande' || paper?.status === 'refuse') receive(paper, 'recu');
      }
      noteOn(service, deal, 'Pièces reçues');
    },
  };
});

/** The address that a deal's client is written to. */
export function clientAddress(service: Service, ownerId: number, deal: StoredDeal): string {
  const contact = contactOf(service, ownerId, deal);
  if (!contact?.email) throw new Refusal(400, `${(contact && nameOf(contact)) || 'Ce client'} n'a pas d'adresse e-mail`);
  return contact.email;
}

export function workflow(service: Service): void {
  const deals = dealsOf(service);
  const { stepsOf, ofStage, sendPapers } = workflowOf(service);
  const blocking = (deal: StoredDeal) => ofStage(deal).filter(({ required, status }) => required && status === 'pending');
  const nextStage = ({ stage_id }: StoredDeal) =>
    stage_id && stage_id < stages.length ? { id: stage_id + 1, name: stageName(stage_id + 1)! } : null;

  service.route('GET', `${WORKFLOW}/:id/progress`, 'admin', ({ userId, params }) => {
    const deal = deals.find(userId, params.id);
    const current = deal.stage_id;
    if (!current) return { workflow: null };
    // Age is measured from the deal's creation, not from the start of the stage; exactly 14 days
    // is not late yet.
    const isLate = service.now() - Date.parse(deal.created_at) > LATE_AFTER_DAYS * DAY;
    return {
      workflow: { id: 1, name: 'Chantier' },
      completedStages: current - 1,
      totalStages: stages.length,
      currentStage: stageName(current),
      stages: stages.map(({ name }, index) => {
        const own = stepsOf(deal).filter(({ stage_id }) => stage_id === index + 1);
        return {
          id: index + 1,
          name,
          state: index + 1 < current ? 'done' : index + 1 === current ? 'current' : 'upcoming',
          actionsDone: own.filter(({ status }) => status === 'approved').length,
          actionsTotal: own.length,
          lateCount: isLate && index + 1 === current ? blocking(deal).length : 0,
        };
      }),
    };
  });
  service.route('GET', `${WORKFLOW}/:id/gate`, 'admin', ({ userId, params }) => {
    const deal = deals.find(userId, params.id);
    const next = nextStage(deal);
    const missing = blocking(deal).map(({ label }) => ({ label }));
    return { canAdvance: next !== null && missing.length === 0, nextStage: next, blocking: missing };
  });
  service.route('POST', `${WORKFLOW}/:id/advance`, 'admin', ({ userId, params, body }) => {
    const deal = deals.find(userId, params.id);
    const next = nextStage(deal);
    // The caller names the stage it expects. If a request to go to stage 3 comes twice, the second
    // finds stage 4 as the next one and is refused instead of skipping a stage.
    if (!next || idField(body, 'targetStageId') !== next.id) throw new Refusal(409, 'Ce dossier a déjà changé d’étape');
    if (blocking(deal).length > 0) throw new Refusal(409, 'Cette étape n’est pas terminée');
    deal.stage_id = next.id;
    // Stage ids start at 1 and the array at 0, hence the shift.
    deal.probability = stages[next.id - 1]!.probability;
    noteOn(service, deal, `Étape « ${next.name} » commencée`, service.world.users.get(userId)?.display_name);
    return {};
  });
  service.route('GET', `${WORKFLOW}/:id/actions`, 'admin', ({ userId, params }) => ({
    actions: ofStage(deals.find(userId, params.id)).map((step) => ({ ...step, paper: undefined })),
  }));
  service.route('POST', `${WORKFLOW}/:id/actions/:action`, 'admin', ({ userId, params, body }) => {
    // Looks in the current stage alone, so a step of a finished or later stage answers 404.
    const step = ofStage(deals.find(userId, params.id)).find(({ id }) => id === Number(params.action));
    if (!step) throw new Refusal(404, 'Introuvable');
    step.status = choiceField(body, 'status', ['pending', 'approved']);
    return {};
  });
  service.route('POST', `${WORKFLOW}/:id/client-link/send`, 'admin', ({ userId, params }) => {
    const deal = deals.find(userId, params.id);
    // Throws when there is no address, before any papers are scheduled.
    const sentTo = clientAddress(service, userId, deal);
    if (service.lively) service.later(PAPERS_AFTER_MS, () => sendPapers(deal));
    return { sentTo };
  });

  /** A document of one of the company's own deals. */
  function findPaper(ownerId: number, id: unknown) {
    // Goes through the owner's deals, building their steps where needed, so a paper of another
    // company is not found.
    for (const deal of deals.of(ownerId)) {
      const step = stepsOf(deal).find(({ paper }) => paper?.id === Number(id));
      if (step?.paper) return { step, paper: step.paper };
    }
    throw new Refusal(404, 'Introuvable');
  }
  service.route('GET', `${CRM}/documents`, 'admin', ({ userId, query }) => {
    const deal = deals.find(userId, query.get('dealId'));
    return {
      documents: stepsOf(deal).flatMap(({ stage_id, paper }) => {
        // Papers of stages not reached yet are held back; with no stage, none are listed.
        if (!paper || stage_id > (deal.stage_id ?? 0)) return [];
        const { file: _, ...document } = paper;
        return [document];
      }),
    };
  });
  service.route('GET', `${CRM}/documents/:id/link`, 'admin', ({ userId, params }) => {
    const { file } = findPaper(userId, params.id).paper;
    if (!file) throw new Refusal(404, 'Rien n’a encore été reçu');
    return service.files.linkTo(file);
  });
  service.route('POST', `${CRM}/documents/:id/review`, 'admin', ({ userId, params, body }) => {
    const { step, paper } = findPaper(userId, params.id);
    const status = choiceField(body, 'status', ['valide', 'refuse']);
    if (!paper.file) throw new Refusal(409, 'Rien n’a encore été reçu');
    // Both statuses are set after the reason has been read, so a failure there leaves the paper
    // and its step as they were.
    paper.rejection_reason = status === 'refuse' ? trimmedField(body, 'reason', 1000) : null;
    paper.status = status;
    // A refusal makes the step pending again, which blocks the stage if the step is required;
    // sendPapers can then replace the document.
    step.status = status === 'valide' ? 'approved' : 'pending';
    return {};
  });
}
