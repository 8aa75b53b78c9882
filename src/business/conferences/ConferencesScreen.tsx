import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { businessApi } from '../shared/businessApi';
import { errorMessage } from '@/core/api/errorTexts';
import type { ConferenceProvider, ConferenceProviderStatus } from './records';
import { useLoaded } from '@/core/hooks/useLoaded';
import { useSend } from '@/core/hooks/useSend';
import { openLink } from '@/core/links/openLink';
import { radius } from '@/core/theme/scales';
import { useTheme } from '@/core/theme/useTheme';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { FormPage } from '@/core/ui/FormPage';
import { Text } from '@/core/ui/Text';
import { type TextKey, useTranslation } from '@/i18n';
import { ProPlaceholder } from '../shared/ProPlaceholder';

interface Provider {
  key: ConferenceProvider;
  icon: string;
  label: TextKey;
  description: TextKey;
  askStatus: (adminToken: string) => Promise<ConferenceProviderStatus>;
}

const CONFERENCE_PROVIDERS: Provider[] = [
  { key: 'zoom', icon: '🎥', label: 'conf.zoom', description: 'conf.zoomDesc', askStatus: businessApi.getZoomStatus },
  { key: 'teams', icon: '💼', label: 'conf.teams', description: 'conf.teamsDesc', askStatus: businessApi.getTeamsStatus },
  { key: 'meet', icon: '🟢', label: 'conf.meet', description: 'conf.meetDesc', askStatus: businessApi.getMeetStatus },
];

/** A provider that says nothing counts as not connected, unless none of them could be asked. */
async function loadStatuses(adminToken: string): Promise<ConferenceProviderStatus[]> {
  const answers = await Promise.allSettled(CONFERENCE_PROVIDERS.map(({ askStatus }) => askStatus(adminToken)));
  const [first] = answers;
  if (first?.status === 'rejected' && answers.every(({ status }) => status === 'rejected')) throw first.reason;
  return answers.map((answer) => (answer.status === 'fulfilled' ? answer.value : { connected: false }));
}

export function ConferencesScreen() {
  const { t } = useTranslation();
  const { busy, send } = useSend((failure) => errorMessage(failure, t('conf.startError'), 'refusal'), {
    as: 'business',
  });
  const [starting, setStarting] = useState<ConferenceProvider | null>(null);
  const statuses = useLoaded(['conferences'], loadStatuses, { as: 'business', onFocus: false });
  if (!statuses.data) return <ProPlaceholder {...statuses} />;

  function handleStart(provider: ConferenceProvider): void {
    setStarting(provider);
    send(async (token) => {
      const { join_url } = await businessApi.startInstantMeeting(token, provider);
      if (!(await openLink(join_url))) throw new Error('The meeting did not open');
    });
  }

  return (
    <FormPage>
      <Text color="secondary">{t('conf.intro')}</Text>
      {CONFERENCE_PROVIDERS.map(({ key, icon, label, description }, index) => {
        const { connected = false, email } = statuses.data?.[index] ?? {};
        return (
          <Card key={key} style={styles.card}>
            <View style={styles.head}>
              <Text aria-hidden style={styles.icon}>
                {icon}
              </Text>
              <View style={styles.texts}>
                <Text style={styles.name}>{t(label)}</Text>
                <Text color="secondary" style={styles.detail}>
                  {(connected && email) || t(description)}
                </Text>
              </View>
              <Dot isOn={connected} />
            </View>
            {connected ? (
              <Button
                key={String(busy)}
                label={t('conf.startMeeting')}
                accessibilityLabel={`${t('conf.startMeeting')} ${t(label)}`}
                loading={busy && starting === key}
                disabled={busy}
                onPress={() => handleStart(key)}
              />
            ) : (
              <Text color="secondary" style={styles.note}>
                {t('conf.connectInBackoffice')}
              </Text>
            )}
          </Card>
        );
      })}
    </FormPage>
  );
}

function Dot({ isOn }: { isOn: boolean }) {
  const { colors } = useTheme();
  return <View style={[styles.dot, { backgroundColor: isOn ? '#22c55e' : colors.border }]} />;
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { fontSize: 28 },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontWeight: '600' },
  detail: { fontSize: 14 },
  note: { fontSize: 14, fontStyle: 'italic' },
  dot: { width: 10, height: 10, borderRadius: radius.pill },
});
