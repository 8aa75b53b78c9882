import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../../shared/businessApi';
import type { DealDocument } from '../records';
import { spacing } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { PromptModal } from '../../shared/PromptModal';
import { useOpenPaper } from '../../shared/useOpenPaper';

const STATUS_COLORS: Record<string, string> = {
  demande: '#6B7280',
  recu: '#D97706',
  controle: '#D97706',
  valide: '#10B981',
  refuse: '#EF4444',
};

/** Sends something with the company's session and reads the deal anew. */
export type Act = (send: (token: string) => Promise<unknown>) => void;

interface DealPapersProps {
  papers: readonly DealDocument[];
  busy: boolean;
  act: Act;
}

/** What the client was asked for, to look at, accept or send back. */
export function DealPapers({ papers, busy, act }: DealPapersProps) {
  const { t } = useTranslation();
  const openPaper = useOpenPaper();
  const [refused, setRefused] = useState<number | null>(null);
  /** Written for a refusal that may not have arrived. */
  const [reason, setReason] = useState<{ paperId: number; text: string } | null>(null);

  function refuse(text: string): void {
    if (refused === null) return;
    setReason({ paperId: refused, text });
    act(async (token) => {
      await businessApi.crmReviewDocument(token, refused, { status: 'refuse', reason: text });
      setReason(null);
    });
  }

  return (
    <>
      <Text variant="h4">{t('crmDeal.docsTitle')}</Text>
      {papers.length === 0 ? <Text color="secondary">{t('crmDeal.noDocs')}</Text> : null}
      {papers.map((paper) => (
        <Paper
          key={paper.id}
          paper={paper}
          busy={busy}
          onOpen={() => openPaper((token) => businessApi.crmDocumentLink(token, paper.id))}
          onAccept={() => act((token) => businessApi.crmReviewDocument(token, paper.id, { status: 'valide' }))}
          onRefuse={() => setRefused(paper.id)}
        />
      ))}
      <PromptModal
        visible={refused !== null}
        place={`refusal of paper ${refused}`}
        title={t('crmDeal.rejectTitle')}
        placeholder={t('crmDeal.rejectPlaceholder')}
        initialValue={reason?.paperId === refused ? reason?.text : undefined}
        confirmLabel={t('crmDeal.reject')}
        destructive
        required
        onSubmit={refuse}
        onClose={() => setRefused(null)}
      />
    </>
  );
}

interface PaperProps {
  paper: DealDocument;
  busy: boolean;
  onOpen: () => void;
  onAccept: () => void;
  onRefuse: () => void;
}

function Paper({ paper, busy, onOpen, onAccept, onRefuse }: PaperProps) {
  const { t, tAny } = useTranslation();
  const { colors } = useTheme();
  const { label, action_label, status, original_name, rejection_reason, secure_document_id } = paper;
  const color = Object.hasOwn(STATUS_COLORS, status) ? STATUS_COLORS[status] : colors.textSecondary;
  const name = label || action_label || '';
  return (
    <View>
      <View style={styles.line}>
        <Text style={styles.name}>{name}</Text>
        <Text style={[styles.status, { color }]}>{tAny(`crmDeal.docStatus_${status}`, { defaultValue: status })}</Text>
      </View>
      {original_name ? (
        <Text variant="caption" color="secondary">
          {original_name}
        </Text>
      ) : null}
      {rejection_reason ? (
        <Text variant="caption" color="danger">
          {rejection_reason}
        </Text>
      ) : null}
      {secure_document_id ? (
        <View style={styles.actions}>
          <TextLink accessibilityLabel={`${t('crmDeal.view')} ${name}`} onPress={onOpen}>
            👁 {t('crmDeal.view')}
          </TextLink>
          {status === 'valide' ? null : (
            <TextLink accessibilityLabel={`${t('crmDeal.validate')} ${name}`} disabled={busy} onPress={onAccept}>
              ✓ {t('crmDeal.validate')}
            </TextLink>
          )}
          {status === 'refuse' ? null : (
            <TextLink
              color="danger"
              accessibilityLabel={`${t('crmDeal.reject')} ${name}`}
              disabled={busy}
              onPress={onRefuse}
            >
              ✕ {t('crmDeal.reject')}
            </TextLink>
          )}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: spacing.sm },
  name: { flex: 1 },
  status: { fontSize: 14, fontWeight: '600' },
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing.lg },
});
