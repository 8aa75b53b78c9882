import { StyleSheet, View } from 'react-native';
import { senderNameOf } from '@/chat/bubble/quotes';
import { dmApi } from '@/core/api/dmApi';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { spacing } from '@/core/theme/scales';
import { LoadFailure } from '@/core/ui/LoadFailure';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { Section } from '@/core/ui/Section';

export function BlockedPeople() {
  const { t } = useTranslation();
  const { data, failure, reload, change } = useLoaded(['blocked'], dmApi.listBlocked);
  const forget = (id: number) => change(({ blocked }) => ({ blocked: blocked.filter((person) => person.id !== id) }));
  return (
    <Section title={t('profile.blockedTitle')}>
      {failure ? <LoadFailure compact onRetry={reload} /> : null}
      {data?.blocked.length === 0 ? <Text color="secondary">{t('profile.blockedEmpty')}</Text> : null}
      {data?.blocked.map(({ id, display_name }) => (
        <BlockedRow key={id} userId={id} name={senderNameOf(id, display_name)} onUnblocked={() => forget(id)} />
      ))}
    </Section>
  );
}

function BlockedRow({ userId, name, onUnblocked }: { userId: number; name: string; onUnblocked: () => void }) {
  const { t } = useTranslation();
  const { busy, send } = useSend(() => t('profile.errorUnblock'));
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
        onPress={() => send((token) => dmApi.unblock(token, userId), onUnblocked)}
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
