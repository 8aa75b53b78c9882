import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import type { CopyGeneration } from './records';
import { useAuth } from '@/core/auth/useAuth';
import { useLoaded } from '@/core/hooks/useLoaded';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { Screen } from '@/core/ui/Screen';
import { Text } from '@/core/ui/Text';
import { useTranslation } from '@/i18n';
import { LoadError } from '../shared/LoadError';
import { ProListPage } from '../shared/ProListPage';
import { copy } from './copy';
import { COPY_TYPE_ICONS, isContentType } from './copyChoices';

const loadHistory = async (adminToken: string): Promise<CopyGeneration[]> =>
  (await businessApi.getCopywriterHistory(adminToken)).generations ?? [];

interface CopyHistoryProps {
  header: ReactNode;
  onReuse: (past: CopyGeneration) => void;
}

/** What was written before; read again each time it is opened. */
export function CopyHistory({ header, onReuse }: CopyHistoryProps) {
  const { t } = useTranslation();
  const { businessAdminToken } = useAuth();
  const history = useLoaded(['copy history'], loadHistory, { as: 'business', staysHeld: true });
  if (!history.data && !businessAdminToken) {
    return (
      <Screen>
        {header}
        <LoadError noSession />
      </Screen>
    );
  }
  return (
    <ProListPage
      above={header}
      loaded={history}
      rows={history.data}
      keyOf={({ id }) => id}
      renderRow={(past) => <PastCopy past={past} onReuse={onReuse} />}
      empty={{ icon: '✍️', text: t('copywriter.historyEmpty') }}
    />
  );
}

function PastCopy({ past, onReuse }: { past: CopyGeneration; onReuse: (past: CopyGeneration) => void }) {
  const { t } = useTranslation();
  const { content_type: type, language, brief, generated_text } = past;
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <Text style={styles.type}>
          {isContentType(type) ? `${COPY_TYPE_ICONS[type]} ${t(`copywriter.types.${type}`)}` : type}
        </Text>
        <Text variant="caption" color="secondary">
          {language.toUpperCase()}
        </Text>
      </View>
      <Text variant="caption" color="secondary">
        {brief}
      </Text>
      <Text numberOfLines={3}>{generated_text}</Text>
      <View style={styles.line}>
        <Button
          variant="outline"
          label={t('copywriter.copyBtn')}
          style={styles.button}
          onPress={() => void copy(generated_text)}
        />
        <Button
          variant="outline"
          label={t('copywriter.reuseBtn')}
          style={styles.button}
          onPress={() => onReuse(past)}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  type: { flex: 1, fontWeight: '600' },
  button: { flex: 1 },
});
