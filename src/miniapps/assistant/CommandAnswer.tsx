import { StyleSheet } from 'react-native';
import { useNavigation } from '@react-navigation/native';
import type { ZindoCommandResult } from './records';
import { spacing } from '@/core/theme/scales';
import { Button } from '@/core/ui/Button';
import { Card } from '@/core/ui/Card';
import { ListRow } from '@/core/ui/ListRow';
import { Text } from '@/core/ui/Text';
import { TextLink } from '@/core/ui/TextLink';
import { useTranslation } from '@/i18n';
import { Candidates } from './Candidates';
import { invoiceDetail, roomDetail, roomRoute } from './commandResult';
import type { Assistant, SendOutcome } from './useAssistant';

/** What the assistant made of the command, and what the user can do with it. */
export function CommandAnswer({ assistant }: { assistant: Assistant }) {
  const { t } = useTranslation();
  const { result, outcome, problem } = assistant;
  return (
    <>
      {result?.transcript ? (
        <Card style={styles.card}>
          <Text variant="caption" color="secondary">
            {t('zindo.transcriptLabel')}
          </Text>
          <Text>{result.transcript}</Text>
        </Card>
      ) : null}
      {problem ? (
        <>
          <Text color="danger" accessibilityRole="alert">
            {problem.text}
          </Text>
          {problem.retry ? <TextLink onPress={problem.retry}>{t('common.retry')}</TextLink> : null}
        </>
      ) : null}
      {outcome ? <Outcome outcome={outcome} /> : null}
      {result ? <Result result={result} assistant={assistant} /> : null}
    </>
  );
}

function Outcome({ outcome }: { outcome: SendOutcome }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  if (outcome.kind === 'requestSent') return <Text>{t('zindo.requestSentWithMessage')}</Text>;
  if (outcome.kind !== 'delivered') return null;
  const { dmRoomId, recipient } = outcome;
  return (
    <TextLink
      onPress={() =>
        navigation.navigate('DmChat', {
          dmRoomId,
          otherUserId: recipient.id,
          otherDisplayName: recipient.display_name,
        })
      }
    >
      {t('zindo.messageSent')}
    </TextLink>
  );
}

function Result({ result, assistant }: { result: ZindoCommandResult; assistant: Assistant }) {
  const { t } = useTranslation();
  if (result.action === 'unknown') return <Text>{t('zindo.noMatchFound')}</Text>;
  if (result.action === 'send_message') {
    const people = result.candidates ?? [];
    if (people.length === 0) return <Text>{t('zindo.noMatchFound')}</Text>;
    if (people.length === 1 || assistant.outcome) return null;
    return (
      <Candidates
        people={people}
        sendingTo={assistant.sendingTo}
        onChoose={(person) => void assistant.sendTo(person)}
      />
    );
  }
  return (
    <>
      {result.pendingIntent ? <Confirmation result={result} assistant={assistant} /> : null}
      {result.action === 'search_rooms' ? <Rooms result={result} /> : <Invoices result={result} />}
    </>
  );
}

function Confirmation({ result, assistant }: { result: ZindoCommandResult; assistant: Assistant }) {
  const { t } = useTranslation();
  const alternatives = result.alternatives ?? [];
  return (
    <>
      {result.needsConfirmation ? (
        <Card style={styles.card}>
          <Text variant="caption" color="secondary">
            {t('zindo.confirmPreviewLabel')}
          </Text>
          <Text>{result.previewText}</Text>
          <Button
            variant="ghost"
            label={t('zindo.confirmButton')}
            loading={assistant.working === 'confirmation'}
            onPress={() => void assistant.confirmPending()}
          />
        </Card>
      ) : null}
      {alternatives.length > 0 ? <Text color="secondary">{t('zindo.alternativesLabel')}</Text> : null}
      {alternatives.map(({ description }, index) => (
        <ListRow key={index} title={description} onPress={() => void assistant.type(description)} />
      ))}
    </>
  );
}

function Rooms({ result: { rooms } }: { result: ZindoCommandResult }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  if (!rooms) return null;
  if (rooms.length === 0) return <Text>{t('zindo.noRoomsFound')}</Text>;
  return rooms.map((room) => (
    <ListRow
      key={room.id}
      title={room.flight_number}
      detail={roomDetail(room)}
      onPress={() => navigation.navigate('Room', roomRoute(room))}
    />
  ));
}

function Invoices({ result }: { result: ZindoCommandResult }) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const { invoices } = result;
  return (
    <>
      {'error' in result ? <Text color="danger">{t('zindo.notProAccount')}</Text> : null}
      {invoices?.length === 0 ? <Text>{t('zindo.noInvoicesFound')}</Text> : null}
      {invoices?.map((invoice) => (
        <ListRow
          key={invoice.id}
          title={invoice.issuer_name || `#${invoice.id}`}
          detail={invoiceDetail(invoice)}
          onPress={() => navigation.navigate('InvoiceDetail', { invoice })}
        />
      ))}
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: spacing.xs } });
