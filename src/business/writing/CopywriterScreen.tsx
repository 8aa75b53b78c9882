import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { CopyBrief, CopyGeneration } from './records';
import { useKept } from '@/core/hooks/useKept';
import { useSend } from '@/core/hooks/useSend';
import type { ScreenProps } from '@/core/navigation/routes';
import { spacing } from '@/core/theme/scales';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { Tabs } from '../shared/Tabs';
import { CopyHistory } from './CopyHistory';
import { CopyOrder } from './CopyOrder';

type Tab = 'generate' | 'history';

export function CopywriterScreen({ navigation }: ScreenProps<'CopywriterList'>) {
  const { t, language } = useTranslation();
  const { busy, send } = useSend((failure) => errorMessage(failure, t('copywriter.errorGeneric'), 'none'), {
    as: 'business',
  });
  const [tab, setTab] = useState<Tab>('generate');
  const [{ last, result }, setShown] = useState<{ last: CopyBrief; result: string | null }>({
    last: {
      brief: '',
      content_type: 'email',
      tone: 'professional',
      language: language.slice(0, 2) || 'fr',
      length_pref: 'medium',
    },
    result: null,
  });
  /** The next order, from its first change on: what it takes over from the last one goes with this screen. */
  const [changes, setChanges] = useKept<Partial<CopyBrief>>('copy order', {});
  const order = { ...last, ...changes };

  function handleGenerate(): void {
    if (!order.brief.trim()) return;
    setShown({ last, result: null });
    send(
      (token) => businessApi.generateCopy(token, { ...order, brief: order.brief.trim() }),
      ({ generation }) => {
        // What was taken up again meanwhile stays, and the new text waits among the earlier ones.
        setShown((now) => (now.last === last ? { last: order, result: generation?.generated_text || null } : now));
        setChanges((now) => (now === changes ? {} : now));
      },
    );
  }

  function reuse(past: CopyGeneration): void {
    const { brief, content_type, tone, length_pref } = past;
    setShown({ last: { brief, content_type, tone, language: past.language, length_pref }, result: past.generated_text });
    setChanges({});
    setTab('generate');
  }

  const header = (
    <View style={styles.header}>
      <View style={styles.titles}>
        <Text variant="h3" style={styles.title}>
          {t('copywriter.title')}
        </Text>
        <TextLink onPress={() => navigation.navigate('AiSettingsMobile')}>{t('copywriter.brandVoiceLink')}</TextLink>
      </View>
      <View style={styles.tabs}>
        <Tabs
          tabs={[
            { key: 'generate', label: t('copywriter.tabGenerate') },
            { key: 'history', label: t('copywriter.tabHistory') },
          ]}
          shown={tab}
          onShow={setTab}
        />
      </View>
    </View>
  );

  if (tab === 'history') return <CopyHistory header={header} onReuse={reuse} />;
  return (
    <CopyOrder
      header={header}
      order={order}
      onChange={(more) => setChanges((now) => ({ ...last, ...now, ...more }))}
      result={result}
      busy={busy}
      onGenerate={handleGenerate}
    />
  );
}

const styles = StyleSheet.create({
  header: { gap: spacing.sm, padding: spacing.md, paddingBottom: spacing.sm },
  titles: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  title: { flex: 1 },
  tabs: { flexDirection: 'row' },
});
