import { StyleSheet, View } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { useBusyAction } from '@/core/hooks/useBusyAction';
import { spacing } from '@/core/theme/scales';
import { showDialog } from '@/core/ui/over/dialog';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';
import { useBlockedPeople } from './useBlockedPeople';

export function BlockedPeople() {
  const { t } = useTranslation();
  const { people, hasFailed, reload, unblock } = useBlockedPeople();
  return (
    <Section title={t('profile.blockedTitle')}>
      {hasFailed ? <LoadFailure compact onRetry={reload} /> : null}
      {people?.length === 0 ? <Text color="secondary">{t('profile.blockedEmpty')}</Text> : null}
      {people?.map(({ id, display_name }) => (
        <BlockedRow key={id} name={senderNameOf(id, display_name)} onUnblock={() => unblock(id)} />
      ))}
    </Section>
  );
}

function BlockedRow({ name, onUnblock }: { name: string; onUnblock: () => Promise<void> }) {
  const { t } = useTranslation();
  const { busy, run } = useBusyAction();
  const unblock = () =>
    run(onUnblock, () => void showDialog({ title: t('common.error'), message: t('profile.errorUnblock') }));
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <Text
        color="link"
        accessibilityRole="button"
        accessibilityLabel={`${t('profile.unblock')} ${name}`}
        disabled={busy}
        onPress={() => void unblock()}
        style={[styles.link, busy && styles.busy]}
      >
        {t('profile.unblock')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  name: { flex: 1 },
  link: { paddingVertical: spacing.sm, fontWeight: '600' },
  busy: { opacity: 0.5 },
});
