import { useState } from 'react';
import { businessApi } from '../shared/businessApi';
import type { CrmContact } from '../contacts/records';
import type { CrmActivityEntry, CrmDeal, CrmTask } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { ChoiceSheet } from '@/core/ui/fields/ChoiceSheet';
import { FormPage } from '@/core/ui/FormPage';
import { useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';
import { CLIENT_LANGUAGES } from '../shared/clientLanguages';
import { DealActivity } from './DealActivity';
import { DealCard } from './DealCard';
import { DealMessages } from './messages/DealMessages';
import { DealTasks } from './DealTasks';
import { DealWorkflow } from './workflow/DealWorkflow';

interface WholeDeal {
  deal: CrmDeal;
  contact: CrmContact | null;
  activity: CrmActivityEntry[];
  tasks: CrmTask[];
}

async function loadDeal(token: string, dealId: number): Promise<WholeDeal | null> {
  const [{ deal, contact, activity = [] }, { tasks = [] }] = await Promise.all([
    businessApi.getCrmDeal(token, dealId),
    businessApi.getCrmTasks(token, { dealId, completed: false }),
  ]);
  return deal ? { deal, contact, activity, tasks } : null;
}

/** A tapped notification can put another deal in place of this one. */
export function CrmDealDetailScreen({ route }: ScreenProps<'CrmDealDetail'>) {
  return <DealPage key={route.params.dealId} dealId={route.params.dealId} />;
}

function DealPage({ dealId }: { dealId: number }) {
  const { t } = useTranslation();
  const { send } = useSend('', { as: 'business', several: true });
  const [isChoosingLanguage, setIsChoosingLanguage] = useState(false);
  const loaded = useLoaded(['deal', dealId], (token) => loadDeal(token, dealId), { as: 'business' });
  if (!loaded.data) {
    return <ProPlaceholder {...loaded} failureText={t('crmDeal.loadError')} missingText={t('crmDeal.notFound')} />;
  }

  const { deal, contact, activity, tasks } = loaded.data;
  const update = (change: (now: WholeDeal) => Partial<WholeDeal>) => (now: WholeDeal | null) =>
    now && { ...now, ...change(now) };

  function chooseLanguage(code: string): void {
    if (!contact) return;
    const preferred_language = code || null;
    const shown = update((now) => ({ contact: now.contact && { ...now.contact, preferred_language } }));
    send(
      (token) => loaded.attempt(shown, () => businessApi.patchCrmContact(token, contact.id, { preferred_language })),
      undefined,
      { words: () => t('crmDeal.langError') },
    );
  }

  function complete(taskId: number): void {
    const shown = update((now) => ({ tasks: now.tasks.filter(({ id }) => id !== taskId) }));
    send(
      (token) => loaded.attempt(shown, () => businessApi.completeCrmTask(token, taskId)),
      undefined,
      { words: () => t('crmDeal.taskCompleteError') },
    );
  }

  return (
    <FormPage>
      <DealCard
        deal={deal}
        contact={contact}
        onClosed={(closed) => (closed ? loaded.change(update(() => ({ deal: closed }))) : void loaded.reload())}
        onChooseLanguage={() => setIsChoosingLanguage(true)}
      />
      <DealWorkflow dealId={dealId} onChanged={loaded.reload} />
      <DealMessages dealId={dealId} />
      <DealTasks dealId={dealId} tasks={tasks} onComplete={complete} onCreated={loaded.reload} />
      <DealActivity dealId={dealId} activity={activity} onAdded={loaded.reload} />
      <ChoiceSheet
        visible={isChoosingLanguage}
        title={t('crmDeal.clientLanguage')}
        options={[{ value: '', label: t('crmDeal.noLangPreference') }, ...CLIENT_LANGUAGES]}
        selected={contact?.preferred_language ?? ''}
        onSelect={chooseLanguage}
        onClose={() => setIsChoosingLanguage(false)}
      />
    </FormPage>
  );
}
