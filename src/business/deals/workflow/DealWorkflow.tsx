import { StyleSheet, View } from 'react-native';
import { businessApi } from '../../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { DealWorkflowGate, DealWorkflowProgress } from '../records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { showDialog } from '@/core/ui/over/dialog';
import { Loading } from '@/core/ui/Loading';
import { confirm } from '@/core/ui/over/confirm';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { LoadError } from '../../shared/LoadError';
import { type Act, DealPapers } from './DealPapers';
import { StageStrip } from './StageStrip';

async function loadWorkflow(token: string, dealId: number) {
  const [progress, gate, { actions = [] }, { documents = [] }] = await Promise.all([
    businessApi.crmDealProgress(token, dealId),
    businessApi.crmDealGate(token, dealId),
    businessApi.crmDealActions(token, dealId),
    businessApi.crmListDocuments(token, dealId),
  ]);
  return { progress, gate, actions, documents };
}

interface DealWorkflowProps {
  dealId: number;
  onChanged: () => Promise<void>;
}

/** Where a deal stands, what is missing for its next stage, and what the client is asked for. */
export function DealWorkflow({ dealId, onChanged }: DealWorkflowProps) {
  const { t } = useTranslation();
  const loaded = useLoaded(['deal workflow', dealId], (token) => loadWorkflow(token, dealId), { as: 'business' });

  async function refresh(): Promise<void> {
    await loaded.reload();
    void onChanged();
  }
  const { busy, send } = useSend(
    (failure) => {
      // When only the answer was lost, the deal has moved on all the same.
      void refresh();
      return { title: t('crmDeal.error'), message: errorMessage(failure, '') };
    },
    { as: 'business' },
  );
  const act: Act = (write) => send(write, refresh);

  if (!loaded.data) {
    return (
      <Card>{loaded.failure && !loaded.isLoading ? <LoadError onRetry={loaded.reload} /> : <Loading />}</Card>
    );
  }
  const { progress, gate, actions, documents } = loaded.data;
  // Where none is applied, the service may have nothing to say at all.
  if (!progress?.workflow) {
    return (
      <Card style={styles.card}>
        <Text variant="h4">📍 {t('crmDeal.workflow')}</Text>
        <Text color="secondary">{t('crmDeal.noWorkflow')}</Text>
      </Card>
    );
  }

  const mail = (title: string, write: (token: string) => Promise<{ sentTo: string }>) =>
    send(write, ({ sentTo }) => {
      void showDialog({ title, message: t('crmDeal.emailSentTo', { email: sentTo }) });
      return refresh();
    });
  async function notifyNow(): Promise<void> {
    const title = t('crmDeal.notifyNow');
    const isSure = await confirm({ title, message: t('crmDeal.notifyNowConfirm'), yes: t('crmDeal.confirm') });
    if (isSure) mail(title, (token) => businessApi.crmNotifyNow(token, dealId));
  }

  const tasks = actions.filter(({ kind, status }) => kind === 'task' && status === 'pending');
  return (
    <Card style={styles.card}>
      <Progress progress={progress} />
      <Advance
        gate={gate}
        busy={busy}
        onAdvance={(stageId) => act((token) => businessApi.crmAdvanceDeal(token, dealId, stageId))}
      />
      {tasks.length > 0 ? <Text variant="h4">{t('crmDeal.tasksTitle')}</Text> : null}
      {tasks.map(({ id, label, required }) => (
        <View key={id} style={styles.task}>
          <Text style={styles.label}>
            {label}
            {required ? ' *' : ''}
          </Text>
          <Button
            variant="outline"
            label={`✓ ${t('crmDeal.markDone')}`}
            accessibilityLabel={`${t('crmDeal.markDone')} ${label}`}
            disabled={busy}
            onPress={() => act((token) => businessApi.crmSetActionStatus(token, dealId, id, 'approved'))}
            style={styles.done}
          />
        </View>
      ))}
      <DealPapers papers={documents} busy={busy} act={act} />
      <View style={styles.letters}>
        <Button
          variant="outline"
          label={`✉️ ${t('crmDeal.sendSpace')}`}
          disabled={busy}
          onPress={() => mail(t('crmDeal.sendSpace'), (token) => businessApi.crmSendClientLink(token, dealId))}
        />
        <Button variant="outline" label={`📨 ${t('crmDeal.notifyNow')}`} disabled={busy} onPress={() => void notifyNow()} />
      </View>
    </Card>
  );
}

function Progress({ progress }: { progress: DealWorkflowProgress }) {
  const { t } = useTranslation();
  const { completedStages = 0, totalStages, currentStage, stages = [] } = progress;
  return (
    <>
      <Text variant="h4">📍 {t('crmDeal.stageOf', { current: completedStages + 1, total: totalStages, name: currentStage })}</Text>
      <StageStrip stages={stages} />
    </>
  );
}

interface AdvanceProps {
  gate: DealWorkflowGate;
  busy: boolean;
  onAdvance: (stageId: number) => void;
}

function Advance({ gate: { canAdvance, nextStage, blocking = [] }, busy, onAdvance }: AdvanceProps) {
  const { t } = useTranslation();
  return (
    <>
      <Button
        key={nextStage?.id}
        label={nextStage ? t('crmDeal.advance', { name: nextStage.name }) : t('crmDeal.lastStage')}
        disabled={busy || !canAdvance || !nextStage}
        onPress={() => nextStage && onAdvance(nextStage.id)}
      />
      {blocking.length > 0 ? (
        <Text color="danger">{t('crmDeal.blockedBy', { list: blocking.flatMap(({ label }) => label || []).join(', ') })}</Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  task: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
  label: { flexGrow: 1, flexShrink: 1, flexBasis: 140 },
  done: { minHeight: 44 },
  letters: { gap: spacing.sm, paddingTop: spacing.xs },
});
